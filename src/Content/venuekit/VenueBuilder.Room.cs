using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Background of the room.</summary>
internal sealed partial class VenueBuilder
{
    private const string Sounds = "event:/sfx/general_gameplay/";

    private readonly SceneObject m_Room;

    /// <summary>Position of the cook's feet. Nothing may cover his face.</summary>
    private Vector2? m_Cook;

    /// <summary>Drawings of the room.</summary>
    public Artwork RoomDrawings => m_Fittings;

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

    /// <summary>Adds the cook in front of the fittings added so far, and behind later ones.</summary>
    /// <param name="stations">Ids of the stations at which he works.</param>
    public void Cook(Vector2 at, params int[] stations)
    {
        m_Cook = at;
        // The boosts are on his right.
        var speaksToTheLeft = !m_Venue.IsKitchen && at is { X: > 1100, Y: < 500 };
        if (speaksToTheLeft)
            m_Hud.MoveNotifications(-250);
        var (bubble, above, width) = this switch
        {
            { m_Venue.IsKitchen: true } => ("speech-guest", Offset(20, -318), 204),
            _ when speaksToTheLeft => ("speech-cook-left", Offset(-207, -226), 224),
            _ => ("speech-cook", Offset(207, -226), 224),
        };
        var words = Root("Cook's Words", At(at));
        SpeechBubbles.AddTo(words, ReactionType.Helper, m_InGame, bubble, above, width, m_SceneBundle);
        ShowInChapters(words);
        if (m_Venue.IsKitchen)
            SpeechBubbles.AddTo(
                Root("Cook's Advice", At(at)), ReactionType.Helper, m_InGame, bubble, above, width, m_SceneBundle,
                showsDish: true);
        var cook = m_Venue.IsKitchen ? Root("Cook", At(at)) : Child("Cook", m_Room, At(at));
        ShowInChapters(cook);
        cook.AddComponent<VenueHelperComponentView>();
        var figure = Child("Figure", cook).AddComponent<SkeletonAnimation>();
        figure.Transform.LocalScale = new Vector3(People, People, 1);
        (figure.Data, figure.m_AnimationName, figure.loop, figure.SortingOrder) =
            (m_Build.Get<CookContent>().Skeleton, "Idle", true, m_Venue.IsKitchen ? 0 : m_Room.Children.Count);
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

    /// <summary>
    /// Adds an object that plays music when it is tapped, in front of the fittings added so far. Its figure needs the
    /// animations "idle" and "playing".
    /// </summary>
    /// <param name="touch">Tap area, relative to its position.</param>
    public VenueTapAnimationAudio MusicPlayer(string name, SkeletonDraft skeleton, Vector2 at, Rect touch)
    {
        var made = Child(name, m_Room, At(at));
        ShowInChapters(made);
        var figure = made.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.SortingOrder) =
            (m_SceneBundle.Add($"{name}_skeleton", skeleton.Finish()), m_Room.Children.Count);
        var area = made.AddComponent<BoxCollider>();
        var middle = touch.Min + touch.Size / 2;
        (area.Offset, area.Size) = (Offset(middle.X, middle.Y).AsVector2(), touch.Size / Artwork.PixelsPerUnit);
        var player = made.AddComponent<VenueTapAnimationAudio>();
        (player.m_SpineSkeleton, player.m_DefaultSpineLabel, player.m_ActiveSpineLabel) = (figure, "idle", "playing");
        return player;
    }

    private SceneObject AddRoom()
    {
        var room = Root("Room");
        room.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World BG");
        return room;
    }

    /// <summary>Adds a picture of a dish on the wall, in its current upgrade level.</summary>
    /// <param name="looks">Drawing for each level of the dish.</param>
    public void DishPicture(Vector2 at, float scale, int supplyId, params string[] looks)
    {
        foreach (var (i, look) in looks.Index())
        {
            var shown = Paint(m_Room, (look, at.X, at.Y, scale), m_Things).AddComponent<SupplyLevelActivatorComponentView>();
            (shown.m_Component.supplyId, shown.m_Component.activeAtSupplyLevel) = (supplyId, i + 1);
        }
    }

    /// <summary>
    /// Adds a picture on the wall, of the dish on days when somebody orders it, and of another one otherwise.
    /// </summary>
    public void DishOfTheDay(Vector2 at, int supplyId, (string Drawing, float Scale) dish, (string Drawing, float Scale) other)
    {
        Add(Paint(m_Room, (dish.Drawing, at.X, at.Y, dish.Scale), m_Things), isOrdered: true);
        Add(Paint(m_Room, (other.Drawing, at.X, at.Y, other.Scale)), isOrdered: false);

        void Add(SceneObject picture, bool isOrdered)
        {
            var shown = picture.AddComponent<SupplyOrderActivatorComponentView>().m_Component;
            (shown.supplyId, shown.activeIfSupplyOrdered) = (supplyId, isOrdered);
        }
    }

    /// <summary>Reports drawings that end within a wide window.</summary>
    private void CheckRoom()
    {
        var pictures = m_Partitions.Append(m_Room).SelectMany(part => part.FindAllBelow<SpriteRenderer>(withInactive: true));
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
    private SceneObject Paint(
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
