namespace Marrowick.Game;

/// <summary>Request that can forbid the progress indicator.</summary>
public interface IHttpNetworkProgress
{
    bool GetCanShow();
}
