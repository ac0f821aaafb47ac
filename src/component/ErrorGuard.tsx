import { Component } from 'react';
import type { ReactNode } from 'react';

interface ErrorGuardProps {
  /** what stands in the children's place once they have failed */
  instead?: (error: unknown) => ReactNode;
  onError?: () => void;
  children: ReactNode;
}

/** Keeps an error in drawing its children from taking the whole app with it. React logs the error. */
export class ErrorGuard extends Component<ErrorGuardProps, { failure?: { error: unknown } }> {
  override state: { failure?: { error: unknown } } = {};

  static getDerivedStateFromError = (error: unknown) => ({ failure: { error } });

  override componentDidCatch() {
    this.props.onError?.();
  }

  override render() {
    const { failure } = this.state;
    return failure ? this.props.instead?.(failure.error) : this.props.children;
  }
}
