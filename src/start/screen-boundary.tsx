import { Component, type ReactNode } from 'react';
import { ApiError } from '#core/gateway/api-error';

interface Props {
  onFailure: (failure: unknown) => void;
  children: ReactNode;
}

/** Keeps to itself that a screen couldn't be fetched: the screens below lose nothing by it. Whatever else breaks goes on up. */
export class ScreenBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(failure: unknown): void {
    if (!(failure instanceof ApiError)) throw failure;
    this.props.onFailure(failure);
  }

  override render(): ReactNode {
    return this.state.hasFailed ? null : this.props.children;
  }
}
