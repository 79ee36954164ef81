using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where the player rolls for the next item of a collection.</summary>
[Unbuilt("collections")]
public sealed class CollectionPinataScene : Component
{
    internal Collection Collection { get; private set; }

    /// <summary>None for a collection of guests.</summary>
    internal AvatarItemAsset[] AvatarItemAssets { get; private set; } = [];

    public void Populate(Collection avatarCollection, AvatarItemAsset[] avatarItemAssets)
    {
        Collection = avatarCollection;
        AvatarItemAssets = avatarItemAssets;
    }

    public void Populate(Collection characterCollection) => Populate(characterCollection, []);
}
