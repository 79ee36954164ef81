using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tint of pictures of what is locked or not owned yet.</summary>
public static class LockedTint
{
    public static readonly Colour Lilac = Colour.Parse("#C6B2EC");

    public static Colour For(bool isLocked) => isLocked ? Lilac : Colour.White;
}
