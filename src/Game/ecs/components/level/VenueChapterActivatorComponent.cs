using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its object is seen in these chapters only.</summary>
[PlainView]
public sealed class VenueChapterActivatorComponent : IComponent
{
    public int[] activeInChapters = [];
    public string[] tags = [];
}
