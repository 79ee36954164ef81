using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows its object only in these chapters.</summary>
[PlainView]
public sealed class VenueChapterActivatorComponent : IComponent
{
    public int[] activeInChapters = [];
    public string[] tags = [];
}
