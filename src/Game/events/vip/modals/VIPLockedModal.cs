namespace Marrowick.Game;

/// <summary>Explains why the VIP levels are closed.</summary>
public sealed class VIPLockedModal : AVIPGuideModal
{
    public static void Open(Action<bool>? onComplete) => Open<VIPLockedModal>(ScenePaths.kVIPLockedModal, onComplete);
}
