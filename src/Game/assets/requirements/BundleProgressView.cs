using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how far the game is with loading.</summary>
public class BundleProgressView : Component
{
    public LoadingProgressTracker ProgressTracker { get; } = new();

    public static LoadingProgressTracker? GetLoadingProgresTracker(BundleProgressView? progressView) =>
        progressView == null ? null : progressView.ProgressTracker;
}
