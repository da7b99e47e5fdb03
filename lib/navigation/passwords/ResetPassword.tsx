import { useEffect, useState } from 'react';
import { useServices } from '../../components/useStore.ts';
import { request } from '../../data/apiRequest.ts';
import { forgetTemporaryLogin, getCurrentUserId, setTemporaryLoginStatus } from '../../data/authSlice.ts';
import type { RequestError } from '../../data/http.ts';
import type { Route } from '../../data/routes.ts';
import { Button, Field, Heading, Page, Words } from './kit.tsx';

/** Whoever has signed in with a mailed password chooses a new one before anything else. */
export function ResetPassword({ route }: { route: Route }) {
  const { device, getApp, getBaseURL, getDatasources, getStore } = useServices();
  const { dispatch, getState } = getStore();
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);
  useEffect(() => void dispatch(setTemporaryLoginStatus(false)), [dispatch]);

  const submit = async () => {
    if (isSubmitting) return;
    if (!password) return setError('Passwords can not be empty');
    setError('');
    setIsSubmitting(true);
    try {
      const [datasourceId = ''] = Object.keys(getDatasources());
      const data = { appName: getApp().name, id: getCurrentUserId(getState(), datasourceId), password };
      await request(datasourceId, `${getBaseURL()}/databases/${datasourceId}/sessions/reset_password`, 'POST', data);
      forgetTemporaryLogin(datasourceId, device);
      dispatch({ type: 'BACK', from: route });
    } catch (failure) {
      setError((failure as RequestError).response?.data?.message ?? 'An error occurred, please try again');
    }
    setIsSubmitting(false);
  };

  return (
    <Page>
      <Heading>Create New Password</Heading>
      <Words>You've successfully logged in with your temporary password. Please create a new permanent password for your account.</Words>
      <Field
        label="New Password"
        error={error}
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={submit}
        placeholder="Enter new password..."
        secureTextEntry
        autoComplete="new-password"
        autoCapitalize="none"
      />
      <Button label="Submit" busy={isSubmitting} onPress={submit} />
    </Page>
  );
}
