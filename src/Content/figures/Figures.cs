using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Makes everybody who can be seen in the game.</summary>
internal static class Figures
{
    /// <returns>Nell as she greets the player and serves him. She is seen before any bundle is open.</returns>
    public static SkeletonData AddTo(ContentWriter content, string drawings, DrawingCache cache)
    {
        var avatar = content.Bundle("bundle_avatar_first");
        var art = Artwork.Load(Path.Combine(drawings, "characters-nell"), cache, BodyDrawings.Write(People.Nell));
        content.BuiltIn.Add("avatar_first_atlas", art.Atlas);
        var greeting = new Figure(People.Nell, art).Learn(NellMovements.Greeting, NellMovements.Serving).Finish();
        content.BuiltIn.Add("avatar_greeting_skeleton", greeting);
        Add(avatar, "avatar", new Figure(People.Nell, art).Learn(NellMovements.All));
        Outfits.AddTo(avatar, avatar.Get<SkeletonData>("avatar_skeleton"));

        var guests = content.Bundle("bundle_characters");
        art = Artwork.Load(
            Path.Combine(drawings, "characters"), cache, BodyDrawings.Write([.. People.Guests, People.Cook]));
        guests.Add("characters_atlas", art.Atlas);
        foreach (var (i, look) in People.Guests.Index())
            Add(guests, $"character_{i + 1}_default", new Figure(look, art).Learn(GuestMovements.All));
        Add(guests, "cook", new Figure(People.Cook, art).Learn(CookMovements.All));
        return greeting;
    }

    /// <summary>The figure by itself, and objects that show it in the world and on a canvas.</summary>
    private static void Add(BundleDraft bundle, string name, Figure figure)
    {
        figure.LearnToHold("HandHold1", "far").LearnToHold("HandHold2", "near").LearnAnger("blendAngry");
        var shown = SceneObject.Draft(name);
        var onCanvas = SceneObject.Draft($"{name}_UI", null, new CanvasTransform());
        shown.AddComponent<SkeletonAnimation>().Data = onCanvas.AddComponent<SkeletonGraphic>().Data =
            bundle.Add($"{name}_skeleton", figure.Finish());
        bundle.Add(shown.Name, shown);
        bundle.Add(onCanvas.Name, onCanvas);
    }
}
