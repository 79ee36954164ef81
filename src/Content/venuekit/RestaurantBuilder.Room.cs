using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>The cook, and what hangs or stands in the room.</remarks>
internal partial class RestaurantBuilder
{
    /// <summary>Position of the cook's feet. Nothing may cover his face.</summary>
    private Vector2? m_Cook;

    /// <summary>Centre of his speech bubble.</summary>
    private Vector2 m_CooksWords;

    /// <summary>Adds the cook in front of the fittings added so far, and behind later ones.</summary>
    /// <param name="words">Centre of his speech bubble, where it covers no clock, lamp or ticket.</param>
    /// <param name="stations">Ids of the stations at which he works.</param>
    public void Cook(Vector2 at, Vector2 words, params int[] stations)
    {
        (m_Cook, m_CooksWords) = (at, words);
        var speaksToTheLeft = words.X < at.X;
        // Over the wall, where they cover neither the cook nor his words.
        m_Hud.MoveNotifications(new Vector2(-354, 0));
        var place = Offset(words.X - at.X, words.Y - at.Y);
        var said = AddWords("Cook's Words", at, (speaksToTheLeft ? "speech-cook-left" : "speech-cook", place, 224));
        said.FindBelow<SpeechBubbleFitter>(withInactive: true)!.m_GrowsDown = speaksToTheLeft;
        ShowInChapters(said);
        var cook = Child("Cook", m_Room, At(at));
        ShowInChapters(cook);
        AddCook(cook, m_Room.Children.Count, stations);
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

    /// <summary>Adds what the cook works with at one of his stations, in its current upgrade level.</summary>
    /// <param name="look">Name of the drawings, without the level at their end.</param>
    /// <param name="isOnCounter">
    /// Whether it stands among the heroine's stations. It then has its picture from the store, and the cook answers taps on it.
    /// </param>
    public void CooksTool(Vector2 at, float scale, int stationId, string look, bool isOnCounter = false)
    {
        for (var level = 1; level <= 3; level++)
        {
            var shown = Paint(m_Room, ($"{look}-{level}", at.X, at.Y, scale), isOnCounter ? m_Things : null)
                .AddComponent<StationLevelActivatorComponentView>();
            (shown.m_Component.stationId, shown.m_Component.activeAtStationLevel) = (stationId, level);
            if (!isOnCounter)
                continue;
            var area = shown.SceneObject.AddComponent<BoxCollider>();
            (area.Offset, area.Size) = (Offset(0, -34).AsVector2(), new Vector2(80, 80) / Artwork.PixelsPerUnit);
            shown.SceneObject.AddComponent<CooksToolView>();
        }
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
}
