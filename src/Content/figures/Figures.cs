/*
 * Turns drawings and movements into the skeletons and scene objects of Nell, the guests and the
 * cook, and stores them as game content. DrawNell and DrawGuests make the artwork first; AddTo
 * then takes both and fills the built-in content and two bundles. Each person passes through a
 * Figure that learns movements and is finished into skeleton data. AddSkeleton does this for the
 * bundles, while Nell's greeting is finished on its own.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Makes everybody who can be seen in the game.</summary>
internal static class Figures
{
    public static Artwork DrawNell(string folder, DrawingCache cache) =>
        Artwork.Load(folder, cache, BodyDrawings.Write(People.Nell));

    /// <summary>And the cook.</summary>
    public static Artwork DrawGuests(string folder, DrawingCache cache)
    {
        // Kept as an array because each colouring goes through all the parts again, and the plain
        // parts are needed beside the repainted ones.
        var parts = Artwork.Read(folder, [BodyDrawings.Write([.. People.Guests, People.Cook])]).ToArray();
        return new Artwork([.. parts, .. People.Colourings.SelectMany(colouring => colouring.Repaint(parts))], cache);
    }

    /// <returns>Nell as she greets the player and serves him. She is seen before any bundle is open.</returns>
    public static SkeletonData AddTo(ContentWriter content, Artwork nell, Artwork guests)
    {
        var greeting = AddNell(content, nell);
        AddGuests(content.Bundle("bundle_characters"), guests);
        return greeting;
    }

    private static SkeletonData AddNell(ContentWriter content, Artwork art)
    {
        var avatar = content.Bundle("bundle_avatar_first");
        content.BuiltIn.Add("avatar_first_atlas", art.Atlas);
        // A figure of its own with just the movements needed at the start; the one below learns
        // all of them for the bundle. Both take their sprites from the same artwork.
        var greeting = new Figure(People.Nell, art).Learn(NellMovements.Greeting, NellMovements.Serving).Finish();
        content.BuiltIn.Add("avatar_greeting_skeleton", greeting);
        Add(avatar, "avatar", new Figure(People.Nell, art).Learn(NellMovements.All));
        // Has to follow Add, which stores the skeleton under the name that is looked up here.
        Outfits.AddTo(avatar, avatar.Get<SkeletonData>("avatar_skeleton"));
        return greeting;
    }

    private static void AddGuests(BundleDraft guests, Artwork art)
    {
        guests.Add("characters_atlas", art.Atlas);
        foreach (var (i, look) in People.Guests.Index())
        {
            var figure = new Figure(look, art).Learn(GuestMovements.All);
            var skeleton = AddGuest(guests, $"character_{i + 1}_default", figure);
            // Guests without a colouring are passed over. The skeleton is already in use by the
            // scene object and its canvas twin, so both show what is added to it here.
            Array.Find(People.Colourings, colouring => colouring.Look == look)?.AddTo(skeleton, art);
        }
        Add(guests, "cook", new Figure(People.Cook, art).Learn(CookMovements.All));
    }

    /// <summary>The figure by itself, and an object that shows it.</summary>
    private static void Add(BundleDraft bundle, string name, Figure figure)
    {
        var shown = SceneObject.Draft(name);
        shown.AddComponent<SkeletonAnimation>().Data = AddSkeleton(bundle, name, figure);
        bundle.Add(name, shown);
    }

    /// <summary>A member of a party. He is sorted by where he belongs, also while he leaps there.</summary>
    private static SkeletonData AddGuest(BundleDraft bundle, string name, Figure figure)
    {
        var guest = SceneObject.Draft(name);
        var body = SceneObject.Draft("Body", guest);
        var shown = SceneObject.Draft("Figure", body).AddComponent<SkeletonAnimation>();
        shown.Data = AddSkeleton(bundle, name, figure);
        shown.SceneObject.AddComponent<CustomerColouring>().m_Figure = shown;
        guest.AddComponent<SkeletonComponentView>().m_Component.animation = shown;
        var motion = guest.AddComponent<CustomerFigureMotion>();
        (motion.m_Body, motion.m_Figure) = (body.Transform, shown);
        // The group sits on the outermost object, above the body that the motion is given, so
        // moving the body does not move the group.
        motion.m_Sorting = guest.AddComponent<SortingGroup>();
        bundle.Add(name, guest);

        var onCanvas = SceneObject.Draft($"{name}_UI", null, new CanvasTransform());
        // Shares the skeleton data of the scene object, so the figure is finished only once.
        onCanvas.AddComponent<SkeletonGraphic>().Data = shown.Data;
        bundle.Add(onCanvas.Name, onCanvas);
        return shown.Data;
    }

    /// <summary>
    /// Hand holds and anger are taught here, just before Finish, so callers supply only the
    /// person's own movements. "cook" is stored as "cook_skeleton".
    /// </summary>
    private static SkeletonData AddSkeleton(BundleDraft bundle, string name, Figure figure) => bundle.Add(
        $"{name}_skeleton",
        figure.LearnToHold("HandHold1", "far").LearnToHold("HandHold2", "near").LearnAnger("blendAngry").Finish());
}
