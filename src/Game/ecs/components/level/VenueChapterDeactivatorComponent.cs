using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Hides its object in these chapters.</summary>
[PlainView]
public sealed class VenueChapterDeactivatorComponent : IComponent
{
    public int[] inactiveInChapters = [];
    public string[] tags = [];
}
