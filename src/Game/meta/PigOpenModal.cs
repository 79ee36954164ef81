using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The player breaks a piggy bank and finds his rewards.</summary>
[Unbuilt("upgrades")]
public sealed class PigOpenModal : Component
{
    private Action? m_CloseCallback;

    internal bool IsVaultPig { get; private set; }

    internal StaticConfig.QualityType QualityLevel { get; private set; }

    internal IReadOnlyList<ItemQuantity> ItemQuantities { get; private set; } = [];

    public void Populate(
        bool isVaultPig,
        StaticConfig.QualityType qualityLevel,
        IReadOnlyList<ItemQuantity> items,
        Action? onCloseCallback)
    {
        IsVaultPig = isVaultPig;
        QualityLevel = qualityLevel;
        ItemQuantities = items;
        m_CloseCallback = onCloseCallback;
    }

    internal void Close() => m_CloseCallback?.Invoke();
}
