using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Signs that lead to other screens, and things with a special reaction to taps.</remarks>
internal sealed partial class Town
{
    private const string Drum = "event:/sfx/map/common_ui/drum_";

    private static readonly Colour[] s_Lights =
        [Colour.Parse("#FFD65C"), Colour.Parse("#FF7261"), Colour.Parse("#22A79F"), Colour.Parse("#B58BE8")];

    /// <summary>
    /// Adds the noticeboard for the catalogue, the stall for the prize wheels, and the pillar for a clip.
    /// </summary>
    public void AddSigns(MapHUD hud)
    {
        var board = Put("notice-bench", 985, 944).SceneObject;
        Outline(board, m_Art.SpriteOf("notice-bench"));
        var notices = board.AddComponent<MapGenericButton>();
        (notices.mapTapPriority, notices.enabledOnFeature) = (GroundPriority, FeatureUnlockType.MapCatalog);
        notices.onTap.Calls(hud, h => h.OnMapCatalogButtonClicked);
        AnswerWhileLocked(board, FeatureUnlockType.MapCatalog, "Map:Catalog");
        Explain(board, "Hint:Catalog");

        // Beside the first view: the play button would cover it there.
        var stall = Put("wheel-stall", 1790, 1090).SceneObject;
        Outline(stall, m_Art.SpriteOf("wheel-stall"));
        var wheels = stall.AddComponent<MapGenericButton>();
        (wheels.mapTapPriority, wheels.enabledOnFeature) = (GroundPriority, FeatureUnlockType.GGW);
        wheels.onTap.Calls(hud, h => h.OnGGWButtonClicked);
        AnswerWhileLocked(stall, FeatureUnlockType.GGW, "ggw:title");
        Explain(stall, "Hint:Wheels");

        var place = Spot("Pillar", Root, 1230, 800);
        var pillar = Show(place, m_Art, "poster-pillar").SceneObject;
        Outline(pillar, m_Art.SpriteOf("poster-pillar"));
        var clips = pillar.AddComponent<MapRVAButton>();
        (clips.mapTapPriority, clips.rvaObject, clips.punchObject) = (GroundPriority, pillar, pillar);
        Explain(pillar, "Hint:Pillar");
        AddVan();
        AddMailbox();
        AddCrabs();
        AddShore();
    }

    /// <summary>Adds a line about something that can be tapped, shown while the mouse rests on it.</summary>
    private static void Explain(SceneObject thing, string textId) => thing.AddComponent<HoverHint>().m_LocId = textId;

    /// <summary>
    /// Lets a thing answer taps before its feature is unlocked. Add its button first, which does not take them then.
    /// </summary>
    /// <param name="title">Text id of the feature's name.</param>
    private static void AnswerWhileLocked(SceneObject thing, FeatureUnlockType feature, string title)
    {
        LetGive(thing, PokeSound);
        var button = thing.GetComponent<MapGenericButton>();
        if (button != null)
            thing.GetComponent<MapTapReactionButton>()!.mapTapPriority = button.mapTapPriority;
        var answer = thing.AddComponent<TapReactionOpening>();
        (answer.feature, answer.title) = (feature, title);
    }

    /// <summary>
    /// Adds the mailbox. Its flag is up while there are letters; when it is empty a tap opens its lid.
    /// </summary>
    private void AddMailbox()
    {
        var place = Spot("Mailbox", Root, 660, 812);
        var box = Show(place, m_Art, "mailbox").SceneObject;
        Outline(box, m_Art.SpriteOf("mailbox"));
        Show(box, m_Art, "mailbox-flag", 11, -42).SceneObject.AddComponent<VisibleOnInbox>();
        var lid = Show(box, m_Art, "mailbox-open").SceneObject;
        var letters = box.AddComponent<MapInboxButton>();
        (letters.mapTapPriority, letters.punchRoot) = (RestaurantPriority, box);
        Explain(box, "Hint:mail");
        letters.animator = box.AddComponent<Animator>();
        letters.animator.Data = m_Bundle.Add("mailbox_clips", new AnimatorData()
            .AddState("Closed", new ClipDraft(box).Fade(lid, (0, 0)).Finish())
            .AddState("Open", new ClipDraft(box).Fade(lid, (0, 1), (800, 1), (900, 0)).Finish())
            .OnTrigger("open", "Open", "Closed")
            .AtEnd("Open", "Closed"));
    }

    /// <summary>Adds three crabs that swap places.</summary>
    private void AddCrabs()
    {
        var draft = new SkeletonDraft().Bone("crab", "").Slot("crab", "crab", m_Art.SpriteOf("beach-crab"));
        draft.Loop("Rest", 2200).Squash("crab", (0, Vector2.One), (500, new Vector2(1.04f, 0.95f)), (1000, Vector2.One));
        draft.Clip("Dance").Turn("crab", (0, 0), (150, -16), (450, 16), (750, -16), (1050, 16), (1200, 0));
        var data = m_Bundle.Add("crab", draft.Finish());
        var beach = Spot("Crabs", Root, 470, 1424);
        (float X, float Y)[] spots = [(-62, 6), (0, -12), (60, 8)];
        var crabs = spots.Select(spot =>
        {
            var crab = Spot("Crab", beach, spot.X, spot.Y, 0.95f);
            var figure = crab.AddComponent<SkeletonAnimation>();
            (figure.Data, figure.m_AnimationName, figure.loop) = (data, "Rest", true);
            return crab;
        }).ToArray();
        beach.AddComponent<BoxCollider>().Size = new Vector2(180, 70) / Artwork.PixelsPerUnit;
        beach.AddComponent<MapTapReactionButton>();
        var shuffle = beach.AddComponent<TapReactionShuffle>();
        (shuffle.animsObjects, shuffle.animsToPlay) = (crabs, ["Dance", "Rest"]);
    }

    /// <summary>Adds a sign that counts the coins thrown into the fountain, once there are any.</summary>
    private void AddWishes(GroupSelector fountain)
    {
        var wishes = SceneObject.Draft("notdefault", fountain.SceneObject);
        wishes.IsActive = false;
        var sign = Show(wishes, m_Art, "wish-sign", -68, 16).SceneObject;
        sign.AddComponent<SortingGroup>();
        sign.IsActive = false;
        Show(sign, m_Art, "wish-coin", -14, -15).SortingOrder = 1;
        var count = Write(sign, TextStyle.Number, 9, 30, -23);
        var coin = new SkeletonDraft().Bone("coin", "").Slot("coin", "coin", m_Art.SpriteOf("wish-coin"));
        coin.Loop("Rest", 1000).Fade("coin", (0, 0));
        coin.Clip("Wish").Fade("coin", (0, 1), (600, 1), (700, 0))
            .Move("coin", (0, new Vector2(0.6f, 0.1f)), (300, new Vector2(0.3f, 1.2f)), (700, new Vector2(0, 0.3f)));
        var thrown = SceneObject.Draft("Coin", wishes);
        var figure = thrown.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) = (m_Bundle.Add("wish_coin", coin.Finish()), "Rest", true);
        var fidget = thrown.AddComponent<SpineFidget>();
        fidget.overrideTapAnimNames = ["Wish"];
        fidget.triggerOnUISelect = fidget.triggerOnUIPurchase = false;
        var counter = wishes.AddComponent<TapReactionSpineFidgetWithCounter>();
        (counter.recurseToChildren, counter.CounterTextMeshPro, counter.CounterSign) = (true, count, sign);
    }

    /// <summary>Adds four drums along the front of the dance floor.</summary>
    private void AddDrums(SceneObject floor)
    {
        foreach (var (i, light) in s_Lights.Index())
        {
            var pad = Show(floor, m_Art, "drum-pad", -66 + i * 44, 62).SceneObject;
            pad.GetComponent<SpriteRenderer>()!.Colour = light;
            pad.GetComponent<SpriteRenderer>()!.SortingOrder = 4;
            pad.AddComponent<BoxCollider>().Size = new Vector2(40, 34) / Artwork.PixelsPerUnit;
            pad.AddComponent<MapTapReactionButton>().mapTapPriority = RestaurantPriority;
            var blink = pad.AddComponent<TileBlink>();
            (blink.m_DefaultColor, blink.m_BlinkColors) = (light, [Colour.White]);
            var drum = pad.AddComponent<TapReactionTileBlinkDrumPad>();
            (drum.soundId, drum.tileBlink) = ($"{Drum}{i + 1}", blink);
        }
    }
}
