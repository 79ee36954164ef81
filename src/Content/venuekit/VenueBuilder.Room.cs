using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Background of the room, and the cook.</remarks>
internal abstract partial class VenueBuilder
{
    private protected const string Sounds = "event:/sfx/general_gameplay/";

    private protected readonly SceneObject m_Room;

    /// <summary>Drawings of the room.</summary>
    public Artwork RoomDrawings => m_Fittings;

    /// <summary>Everything that stands still and can reach the edges of the window.</summary>
    private protected virtual IEnumerable<SceneObject> Scenery => [m_Room];

    /// <param name="rightHalf">Drawing from the centre of the screen to the right; the left half is mirrored.</param>
    public void Walls(string rightHalf)
    {
        Paint(m_Room, (rightHalf, Width / 2, Height / 2, 1));
        Paint(m_Room, (rightHalf, Width / 2, Height / 2, 1)).Transform.LocalScale = new Vector3(-1, 1, 1);
    }

    /// <summary>Adds fittings from back to front, in front of everything added so far.</summary>
    public void Fittings(params ReadOnlySpan<(string Drawing, float X, float Y, float Scale)> fittings)
    {
        foreach (var fitting in fittings)
            Paint(m_Room, fitting);
    }

    private protected SceneObject AddWords(
        string name, Vector2 at, (string Drawing, Vector3 Above, float Width) bubble, bool showsDish = false)
    {
        var words = Root(name, At(at));
        SpeechBubbles.AddTo(
            words, ReactionType.Helper, m_InGame, bubble.Drawing, bubble.Above, bubble.Width, m_SceneBundle, showsDish);
        return words;
    }

    /// <param name="stations">Ids of the stations at which he works.</param>
    private protected void AddCook(SceneObject cook, int order, int[] stations)
    {
        cook.AddComponent<VenueHelperComponentView>();
        var figure = Child("Figure", cook).AddComponent<SkeletonAnimation>();
        figure.Transform.LocalScale = new Vector3(People, People, 1);
        (figure.Data, figure.m_AnimationName, figure.loop, figure.SortingOrder) =
            (m_Build.Get<CookContent>().Skeleton, "Idle", true, order);
        var movements = cook.AddComponent<SpineDispatcher>();
        (movements.m_SkeletonInWorld, movements.m_FidgetAnimationNames) = (figure, ["Cooking", "Ready"]);
        var clothes = cook.AddComponent<HelperSuperChefSkinComponentView>();
        (clothes.m_SpineDispatcher, clothes.m_SkeletonAnimation) = (movements, figure);
        movements.m_Sequences =
        [
            new() { stateName = "Boost", stateId = int.MinValue, loopingIndex = 0, animationNames = ["Cooking"] },
            .. stations.Select(id => new SpineDispatcher.AnimationSequence
            {
                stateName = $"Station {id}", stateId = id, loopingIndex = 0, animationNames = ["Cooking", "Ready"],
            }),
        ];
        cook.AddComponent<HelperAudioComponentView>().m_Component.StationAudio =
        [
            .. stations.Select(id => new HelperAudioComponent.AudioComponents
            {
                stationId = id, stationLoop = $"{Sounds}cook_works", stationEnd = $"{Sounds}cook_done",
            }),
        ];
        AddHurry(cook, "steam", m_Things, inBriskoMode: false);
        AddHurry(cook, "brisko-spark", m_InGame, inBriskoMode: true);
    }

    /// <summary>Adds particles around the cook while a boost speeds him up.</summary>
    private void AddHurry(SceneObject cook, string drawing, Artwork art, bool inBriskoMode)
    {
        const int frames = 24;
        var hurry = Child($"Hurry {drawing}", cook, Offset(0, -210));
        hurry.AddComponent<MeshRenderer>().SortingOrder = m_Room.Children.Count + 1;
        hurry.AddComponent<FlashAnimRenderer>().Data = new FrameClips(art, 24)
            .Add("intro", 1, static _ => { })
            .Add("loop", frames, frame => ShowPuffs(frame, 1))
            .Add("outro", frames / 2, frame => ShowPuffs(frame, 1 - frame.Share))
            .AddTo(m_SceneBundle, $"hurry_{drawing}");
        hurry.AddComponent<FlashAnimController>().HideWhenStopped = true;
        hurry.AddComponent<FlashAnimHelperBoostListener>().m_IsBriskoModeAnimation = inBriskoMode;

        void ShowPuffs(FrameDraft frame, float alpha)
        {
            for (var i = 0; i < 4; i++)
            {
                var way = (frame.Share + i / 4f) % 1;
                var side = i % 2 * 2 - 1;
                frame.Show(
                    drawing, new Vector2(side * (44 + 34 * way), -70 * way), alpha * MathF.Sin(MathF.PI * way),
                    new Vector2(0.5f + 0.4f * way));
            }
        }
    }

    private SceneObject AddRoom()
    {
        var room = Root("Room");
        room.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World BG");
        return room;
    }

    /// <summary>Reports drawings that end within a wide window.</summary>
    private void CheckRoom()
    {
        var pictures = Scenery.SelectMany(part => part.FindAllBelow<SpriteRenderer>(withInactive: true));
        var drawings = pictures.Select(picture =>
        {
            var (low, high) = (picture.Bounds.Min * Artwork.PixelsPerUnit, picture.Bounds.Max * Artwork.PixelsPerUnit);
            var size = high - low;
            return (picture.SceneObject.Name, new Rect(low.X + Width / 2, Height / 2 - high.Y, size.X, size.Y));
        });
        var faults = WindowShapes.FindFaults([.. drawings]).ToArray();
        if (faults.Length > 0)
            throw new InvalidOperationException($"The room of {m_Venue.Name}: {string.Join("; ", faults)}.");
    }

    /// <summary>Adds a drawing in front of everything that the group already has.</summary>
    private protected SceneObject Paint(
        SceneObject group, (string Drawing, float X, float Y, float Scale) thing, Artwork? art = null)
    {
        var made = Child(thing.Drawing, group, At(new Vector2(thing.X, thing.Y)));
        made.Transform.LocalScale = new Vector3(thing.Scale, thing.Scale, 1);
        var renderer = made.AddComponent<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder) = ((art ?? m_Fittings).SpriteOf(thing.Drawing), group.Children.Count);
        ShowInChapters(made);
        return made;
    }
}
