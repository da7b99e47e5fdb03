import { useState } from 'react';
import { useServices } from '../../components/useStore.ts';
import { leave } from '../../data/firstRoute.ts';
import { send } from '../../data/http.ts';
import type { Route } from '../../data/routes.ts';
import { isEmail } from '../../definition/texts.ts';
import { Button, Field, Heading, Page, Words } from './kit.tsx';

/** Has a temporary password mailed. */
export function ForgotPassword({ route }: { route: Route }) {
  const services = useServices();
  const { getApp, getBaseURL, getDatasources } = services;
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [isEmailSent, setIsEmailSent] = useState(false);
  const [isSending, setIsSending] = useState(false);

  const type = (text: string) => {
    // Phones put a blank after the address that they suggest.
    setEmail(text.trim());
    if (isEmail(text.trim())) setError('');
  };
  const submit = async () => {
    if (isSending) return; // A second mail would make the password of the first one useless.
    if (!isEmail(email)) return setError(`Please enter a valid email address ${email}`);
    setIsSending(true);
    try {
      const [datasourceId] = Object.keys(getDatasources());
      await send(`${getBaseURL()}/databases/${datasourceId}/sessions/forgot_password`, { method: 'POST', data: { email, appName: getApp().name } });
      setIsEmailSent(true);
    } catch {
      setError('An error occurred, please try again');
    }
    setIsSending(false);
  };

  if (isEmailSent)
    return (
      <Page>
        <Heading>An email is on its way!</Heading>
        <Words>
          We sent an email to <Words style={{ fontWeight: 'bold' }}>{email}</Words> with a temporary password and instructions on how to reset your password.
        </Words>
        <Button label="Awesome" onPress={() => leave(route, services)} />
      </Page>
    );
  return (
    <Page>
      <Heading>Password Reset</Heading>
      <Words>Enter your email address and we'll send you instructions on how to reset your password.</Words>
      <Field
        label="Email"
        error={error}
        value={email}
        onChangeText={type}
        onSubmitEditing={submit}
        placeholder="Enter email..."
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
      />
      <Button label="Submit" busy={isSending} onPress={submit} />
      <Button label="Cancel" plain onPress={() => leave(route, services)} />
    </Page>
  );
}
