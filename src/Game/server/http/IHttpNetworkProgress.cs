namespace Marrowick.Game;

/// <summary>A call that may forbid to show that the player waits for it.</summary>
public interface IHttpNetworkProgress
{
    bool GetCanShow();
}
