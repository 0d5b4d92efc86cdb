import { Component, type ReactNode } from 'react';
import { FailurePage } from './message-pages';

interface State {
  failure?: unknown;
}

/** Shows a page that helps where a view has broken or its code couldn't be loaded, never a blank one. */
export class FailureBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = {};

  static getDerivedStateFromError(failure: unknown): State {
    return { failure };
  }

  override render(): ReactNode {
    return 'failure' in this.state ? <FailurePage failure={this.state.failure} /> : this.props.children;
  }
}
