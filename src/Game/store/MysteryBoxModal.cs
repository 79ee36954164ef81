using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a bought box and shows one by one what is in it.</summary>
[Unbuilt("upgrades")]
[Unbuilt("cooking")]
public sealed class MysteryBoxModal : Component
{
    public const int kBoxType_None = -1;
    public const int kBoxType_Normal = 0;
    public const int kBoxType_Purple = 1;

    private Action? m_CloseCallback;

    public enum Flow
    {
        Regular = 0,
        CookingMysteryBox = 1,
    }

    public enum BgType
    {
        Red = 0,
        Blue = 1,
    }

    internal IReadOnlyList<ItemQuantity> Items { get; private set; } = [];

    /// <param name="package">Chooses the box, unless one is forced.</param>
    public void Populate(
        StorePackage? package,
        IReadOnlyList<ItemQuantity> items,
        Action? onCloseCallback,
        Flow flow,
        BgType bgType,
        int forceBoxType,
        Action? cookingStoreBuyAgainDelegate)
    {
        Items = items;
        m_CloseCallback = onCloseCallback;
    }

    internal void Close() => m_CloseCallback?.Invoke();
}
