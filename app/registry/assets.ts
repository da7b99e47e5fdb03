/** The app's own pictures by what they are for. Most stand in for one that a record doesn't have yet. */
export const assets = {
  noPicture: 'd1c512a28cc046cdc8a0d5177b2a3036c68261d434afc804fe25fbebe04f7cfb.png',
  noLogo: '8573ab8d6183bce2a4951bc218a41f969da0f7ec0b568a23b8824c6442577412.png',
  noCover: 'cde10fe07d7b523fc2383e510fd20c947916163ef28734d813d9bdd07a39b4f7.png',
  noStaffLogo: '81434a7f4a0295bf663ea54272df81d8be728257baa68c4e0aa005c950e47383.png',
  noHeadshot: '4d39fc8737cde1d562d0473c8756fca46d76d1002ab581ac8f5bfbd794370ff7.jpg',
  noDancePhoto: 'ad353d7b227e02fb933841e2f7b5c63b379d5be64128b2629ff6caa505156266.jpg',
  noAttendancePicture: '66e045e0f6179daab5af50e8bd0ea2d7697239e605be6ee39b13fc79328701fc.png',
  noChatPicture: '72f88f4c606f0ef3655d57c85bf3cd2c5601ff70fbd35ac0cafad03649be1d6b.png',
  sign: 'f40d62726e17ed217ea1b490784e06b92a2e400c2e93608540f3ca037d4718b0.png',
  stage: '5f163b0951f5ca20d8e99b7585f3cfb13b5203c9ff76207ab16d540e3bbc075f.png',
  spare: 'c32939c2da5fd3f904b564a2892fbb4fa6965d87c5ee5cdc3bc493e636bc71c7.png',
  secondSpare: 'b0c6c9130a6b40936f1b12cc571922c27e230947aafa9019d09139f75ce91f25.png',
  curtain: 'curtain.jpg',
};
export type Asset = keyof typeof assets;
