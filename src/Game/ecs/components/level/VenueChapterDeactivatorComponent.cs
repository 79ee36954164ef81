using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its object is seen in all chapters but these.</summary>
[PlainView]
public sealed class VenueChapterDeactivatorComponent : IComponent
{
    public int[] inactiveInChapters = [];
    public string[] tags = [];
}
