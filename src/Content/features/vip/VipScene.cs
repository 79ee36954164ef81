/*
 * Builds the level screen of the VIP club and adds it to the bundle as a scene. Add sets up Mabel,
 * the pillars, Nell and the panel with the play button on one stage, then hangs the counters and
 * buttons around it. The sequence of events lies in the animators: clips on the screen call
 * methods of VIPLevelIntro at fixed times, while each pillar has an animator that blends its three
 * looks on triggers. AddPillar and AddNell compute positions from the same constants, which keeps
 * her targets on the pillar tops.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Mabel's dining room: five pillars of rising height, and Nell on her way to the top.</summary>
internal sealed class VipScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// More pillars also need more art, as the picture names contain the pillar number and the
    /// state.
    /// </summary>
    private const int Pillars = 5;
    /// <summary>
    /// Pillar i stands at FirstPillar + i * Pitch, so at 278, 494, 710, 926 and 1142. Floor is the
    /// y of their feet; y grows downwards, so a higher pillar has a smaller top.
    /// </summary>
    private const float FirstPillar = 278, Pitch = 216, Floor = 816;

    /// <summary>Height difference between pillars, and top of the first one.</summary>
    private const float Step = 62, FirstTop = 684;

    /// <summary>Final scale of a flag, as set by the game.</summary>
    private const float FlagScale = 0.35f;

    /// <summary>
    /// Each serves as the name of a state and of the trigger that leads to it.
    /// </summary>
    private const string Idle = "Idle", Selected = "Selected", Deselected = "Deselected";

    public void Add()
    {
        var path = ScenePaths.kVIPLevelIntro;
        var screen = Pane.Screen(path.name!, build.Kit);
        var intro = screen.Object.AddComponent<VIPLevelIntro>();
        screen.Object.AddComponent<TouchArea>();
        screen.With(art).Layer("Room").Fill("vip-backdrop");
        var stage = screen.Middle("Stage", screen.Size.X, screen.Size.Y);
        AddMayor(stage);
        stage.With(art).Picture("vip-start", 96, Floor + 2);
        // Made once and shared, since all pillars use the same plate and cloth; only the clips in
        // MakeMotions differ from pillar to pillar.
        var (plate, flag) = (MakePlate(), MakeFlag());
        // The position in this array is the level index that AddMotions passes to the intro, so
        // the order must run from the lowest pillar to the highest.
        intro.m_LevelNodes = [.. Enumerable.Range(0, Pillars).Select(i => AddPillar(stage, i, plate, flag))];
        intro.m_Avatar = AddNell(stage);
        // The counters of rewards appear in its place.
        var sign = stage.Layer("Sign");
        sign.FadeWhenCovered();
        sign.With(art).Picture("vip-ribbon", 800, 92);
        Pane.Localize(sign.Label("Mabel's table", TextStyle.TitleOn(Tone.Honey, 46), new Rect(580, 50, 440, 80)), "vip:title");
        // The LevelIntro is kept because it needs a touch blocker further down, just like the VIP
        // intro.
        var start = AddPlay(stage, intro);

        var bar = new CurrencyBar(screen.Part("Energy", new Rect(0, 0, 274, 100)), [StaticCurrencyHud.Energy], offersRefill: true);
        var right = screen.Part("Right", new Rect(0, 0, 420, 96));
        // Half of 420 and half of 96, which sets the part flush with the corner.
        right.Hang(Vector2.One, new Vector2(-210, 48));
        right.FadeWhenCovered();
        right.RoundButton(Tone.Teal, "icon-info", 276, 48, 28).onTapped.Calls(intro, i => i.InfoButtonPressed);
        right.RoundButton(Tone.Coral, "icon-close", 366, 48, 33).onTapped.Calls(intro, i => i.DismissModal);
        // Shows the energy from the start instead of waiting for something to fade it in.
        bar.Fader.m_StartFadedOut = false;
        var timer = right.Part("Time", new Rect(-60, 24, 280, 48));
        timer.Fill("chip");
        timer.Picture("icon-clock", 34, 24, 0.9f);
        intro.m_TimerText = timer.Label("Ends in 3d 2h", TextStyle.Number.Left, new Rect(64, 0, 206, 48));
        (intro.m_BlockRaycastOnPlay, start.m_BlockRaycastOnPlay) = (AddBlocker(screen), AddBlocker(screen));
        AddMotions(screen, intro);
        bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>
    /// The figure loops its first movement and lets touches through. A caller that wants the
    /// movement once has to clear StartingLoop afterwards, as AddPillar does for the plate.
    /// </summary>
    private static SkeletonGraphic AddFigure(Pane feet, SkeletonData data, string movement)
    {
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (data, movement, true, false);
        return figure;
    }

    private void AddMayor(Pane stage)
    {
        stage.With(art).Picture("vip-alcove", 1414, 470);
        var mabel = stage.Point("Mabel", 1414, 490);
        // The negative x mirrors the figure, so that she faces the other way; the size is 1.06 in
        // both directions.
        mabel.Transform.LocalScale = new Vector3(-1.06f, 1.06f, 1);
        var mayor = build.Get<MabelContent>();
        mayor.Dress(AddFigure(mabel, mayor.Skeleton, TalkMovements.Listen).SceneObject);
        stage.With(art).Picture("vip-table", 1414, 446);
    }

    private VIPLevelNode AddPillar(Pane stage, int index, SkeletonData plate, SkeletonData cloth)
    {
        // For the last pillar, index 4, this gives x = 278 + 864 = 1142 and top = 684 - 248 = 436.
        var (x, top) = (FirstPillar + index * Pitch, FirstTop - index * Step);
        var place = stage.Part($"Pillar {index + 1}", new Rect(x, 0, 0, 0));
        var node = place.Object.AddComponent<VIPLevelNode>();
        // The origin lies at the foot, so the growing in the clips starts from the floor. Children
        // must subtract Floor from their y: the number of the first pillar lands at 684 + 72 - 816
        // = -60.
        var column = place.Point("Column", 0, Floor);
        // The order coming, current, passed gives the indexes 0, 1 and 2 that MakeMotions uses.
        // ToArray matters as well: Select is lazy, and going through it twice would add the looks
        // twice.
        var states = new[] { "coming", "current", "passed" }.Select(state =>
        {
            var look = column.Point(state, 0, 0);
            // Lets the clips fade the pillar and its number as one.
            look.Object.AddComponent<CanvasGroup>();
            look.With(art).Picture($"vip-pillar-{index + 1}-{state}", 0, 0);
            look.With(art).Picture($"vip-number-{state}", 0, top + 72 - Floor);
            return look;
        }).ToArray();
        column.Label($"{index + 1}", TextStyle.Number.In(Palette.White), new Rect(-30, top + 48 - Floor, 60, 48));
        node.m_Platform = AddFigure(place.Point("Plate", 0, top), plate, "transition_flat");
        // Played once, the plate becomes level and vanishes. In a loop it would keep jumping back
        // to its tilt.
        node.m_Platform.StartingLoop = false;

        // The game brings the flag to FlagScale, so the cloth inside is enlarged by 1 / 0.35,
        // about 2.86, and appears at its drawn size.
        var flag = place.Point("Flag", -26, top, FlagScale);
        AddFigure(flag.Point("Cloth", 0, 0, 1 / FlagScale), cloth, "Wave");
        (node.m_Flag, flag.Object.IsActive) = (flag.Object, false);
        node.m_Reward = AddReward(place, top - 96);
        // Comes last because the clips refer to the looks and the node. Each pillar needs data of
        // its own, as the clips name the objects of that pillar.
        node.SceneObject.AddComponent<Animator>().Data =
            bundle.Add($"vip_pillar_{index + 1}", MakeMotions(place, column, states, node));
        return node;
    }

    /// <summary>
    /// The point lies 96 above the top of the pillar, and the parts are placed around it, so the
    /// reward can be moved or faded as a whole.
    /// </summary>
    private SceneObject AddReward(Pane place, float y)
    {
        var reward = place.Point("Reward", 0, y);
        reward.Object.AddComponent<CanvasGroup>();
        reward.With(art).Picture("vip-prize-ring", 0, 0, 1.1f);
        reward.LatePicture(new Rect(-32, -36, 64, 64));
        reward.Pill("400", 54, 14);
        return reward.Object;
    }

    /// <summary>Tilting top of a pillar. While it is level, the static drawing is shown instead.</summary>
    private SkeletonData MakePlate()
    {
        const string plate = "plate";
        var figure = new SkeletonDraft().Bone(plate, "").Slot(plate, plate, art.SpriteOf("vip-plate"));
        // Turns from 16 back to 0 and empties the slot at 200, when the static drawing can take
        // over.
        figure.Clip("transition_flat").Turn(plate, (0, 16), (200, 0)).Show(plate, (0, plate), (200, ""));
        // Has to show the plate again at 0, as the flat movement leaves the slot empty.
        figure.Clip("transition_tilt").Turn(plate, (0, 0), (260, 16)).Show(plate, (0, plate));
        return bundle.Add("vip_plate", figure.Finish());
    }

    private SkeletonData MakeFlag()
    {
        const string flag = "flag";
        var figure = new SkeletonDraft().Bone(flag, "").Slot(flag, flag, art.SpriteOf("vip-flag"));
        figure.Loop("Wave", 1600).Turn(flag, (0, -3), (800, 3));
        return bundle.Add("vip_flag", figure.Finish());
    }

    /// <summary>States of a pillar: locked, next, or won.</summary>
    private static AnimatorData MakeMotions(Pane pillar, Pane column, Pane[] looks, VIPLevelNode node)
    {
        // The first three states hold one look each, and the others lead between them. Reset goes
        // back to the coming look, tilts the plate at 300 and levels it at 2600, so it stays
        // tilted for 2300.
        return new AnimatorData()
            .AddState(Idle, Show(0).Finish())
            .AddState(Selected, Show(1).Finish())
            .AddState(Deselected, Show(2).Finish())
            .AddState("Intro", Show(0).Scale(column.Object, (0, 0.6f), (220, 1.05f), (320, 1)).Finish())
            .AddState("Select", Change(0, 1).Scale(column.Object, (0, 1), (120, 1.06f), (260, 1)).Finish())
            .AddState("Deselect", Change(1, 2).Finish())
            .AddState("Reset", Show(0)
                .Call(300, node, n => n.OnTiltPlatform).Call(2600, node, n => n.OnUntiltPlatform).Finish())
            .OnTrigger(Idle, Idle).OnTrigger(Selected, Selected).OnTrigger(Deselected, Deselected)
            .OnTrigger("Intro", "Intro").OnTrigger("Select", "Select").OnTrigger("Deselect", "Deselect")
            .OnTrigger("Reset", "Reset");

        // Start and end are equal, so nothing changes over time: Show(1) holds the looks at 0, 1
        // and 0.
        ClipDraft Show(int shown) => Fade(i => i == shown ? 1 : 0, i => i == shown ? 1 : 0);

        // Change(0, 1) takes the first look from 1 to 0 and the second from 0 to 1, while the
        // third stays at 0.
        ClipDraft Change(int from, int to) => Fade(i => i == from ? 1 : 0, i => i == to ? 1 : 0);

        // Writes the opacity of all looks into the clip, even of those that stay hidden. Otherwise
        // a look left visible by an earlier state could remain.
        ClipDraft Fade(Func<int, float> first, Func<int, float> last)
        {
            var clip = new ClipDraft(pillar.Object);
            for (var i = 0; i < looks.Length; i++)
                clip.Fade(looks[i].Object, (0, first(i)), (160, last(i)));
            return clip;
        }
    }

    private VIPLevelAvatar AddNell(Pane stage)
    {
        // Nell and her targets share this parent at 0, 0, so their positions can be compared
        // directly and match the stage.
        var holder = stage.Point("Way", 0, 0);
        var avatar = holder.Object.AddComponent<VIPLevelAvatar>();
        var nell = holder.Point("Nell", 96, Floor - 26);
        avatar.m_Avatar = nell.Object;
        avatar.m_AvatarAnimation = AddFigure(nell.Point("Figure", 0, 0), build.Get<NellContent>().Skeleton, NellContent.Idle);
        NellContent.Dress(avatar.m_AvatarAnimation.SceneObject);
        avatar.m_LevelIdle = NellContent.Idle;
        // The same point at which she is placed above, so moving one means moving the other.
        avatar.m_StartTarget = holder.Point("Start", 96, Floor - 26).Object;
        // The formula of AddPillar, shifted by 6 to the right: the first target is 284, 684, the
        // last 1148, 436. The order must match the level nodes.
        avatar.m_PillarTargets = [.. Enumerable.Range(0, Pillars).Select(i =>
            holder.Point($"Top {i + 1}", FirstPillar + 6 + i * Pitch, FirstTop - i * Step).Object)];
        (avatar.m_JumpHeight, avatar.m_HorizontalSpeed, avatar.m_FallSpeed) = (1.6f, 6, 5);

        // Hangs below Nell herself, so the words travel with her from pillar to pillar.
        var bubble = nell.Point("Words", -20, -260);
        bubble.With(art).Picture("vip-bubble", 0, 0);
        bubble.Object.AddComponent<CanvasGroup>();
        avatar.m_SpeechBubbleText = bubble.Label("Up we go!", TextStyle.Body, new Rect(-200, -116, 300, 82));
        (avatar.m_SpeechBubble, bubble.Object.IsActive) = (bubble.Object, false);
        return avatar;
    }

    /// <summary>Adds the description of the next level, and the button that starts it.</summary>
    private LevelIntro AddPlay(Pane stage, VIPLevelIntro intro)
    {
        var all = stage.Point("Next", 800, 918);
        intro.m_PlayButtonContainer = all.Object.AddComponent<Animator>();
        // Reaches half its size, 470 and 56, to each side of the point, so the panel scales around
        // its middle.
        var panel = all.Part("Panel", new Rect(-470, -56, 940, 112));
        panel.Object.AddComponent<CanvasGroup>();
        panel.With(art).Picture("vip-goal-panel", 470, 56);
        panel.With(art).Picture("icon-vip-star", 66, 52, 0.9f);
        intro.m_VenueName = panel.Tag("tag-coral", 470, -4).Write("Luna’s Pizzeria", TextStyle.On(Tone.Coral, 25));
        (intro.m_TimedGoal, intro.m_ScoreGoal) = (AddGoal(panel, "In time"), AddGoal(panel, "For guests"));
        Pane.Localize(
            panel.Label("A lost shift sends you back to the start.", TextStyle.Caption.Centred.In(Palette.Plum), new Rect(330, 14, 300, 84)),
            "VIPLevelIntro:Warning");
        // Showing and hiding act on the panel, whose group also holds the goals and the buttons,
        // so these fade along. Stay leaves everything as it is until a trigger comes.
        intro.m_PlayButtonContainer.Data = bundle.Add("vip_play", new AnimatorData()
            .AddState("Stay", new ClipDraft(all.Object).Finish())
            .AddState("ShowGoalSimple", new ClipDraft(all.Object).Scale(panel.Object, (0, 0.9f), (140, 1.03f), (220, 1))
                .Fade(panel.Object, (0, 0), (140, 1)).Finish())
            .AddState("HideGoal", new ClipDraft(all.Object).Fade(panel.Object, (0, 1), (160, 0)).Finish())
            .OnTrigger("ShowGoalSimple", "ShowGoalSimple").OnTrigger("HideGoal", "HideGoal"));
        return AddButtons(panel, intro);
    }

    /// <summary>
    /// Both goals are given the same rectangle, so only one line can be shown legibly at a time.
    /// The verb and the number are samples for the view to replace.
    /// </summary>
    private SceneObject AddGoal(Pane panel, string name)
    {
        var line = panel.Part(name, new Rect(116, 16, 296, 80));
        var view = line.Object.AddComponent<WinConditionView>();
        view.m_ConditionVerb = line.Label("Earn coins", TextStyle.Caption, new Rect(0, 0, 296, 34));
        var icon = line.Picture("icon-coin", 24, 56, 0.9f);
        icon.KeepsAspect = true;
        view.m_ConditionIcons = [icon];
        view.m_ConditionDisplays = LevelIntroScene.GoalIcons(build.Kit);
        view.m_ConditionTarget = line.Label("1450", TextStyle.Headline.Left, new Rect(58, 36, 230, 42));
        return line.Object;
    }

    private static LevelIntro AddButtons(Pane panel, VIPLevelIntro screen)
    {
        var place = new Rect(650, 16, 262, 80);
        // Sits on the same object as the VIP intro and takes over the play buttons, while the
        // other keeps the pillars.
        var intro = screen.SceneObject.AddComponent<LevelIntro>();
        intro.m_VenueStoreFromScene = VenueStoreUtils.FromScene.kLevelIntroVIP;
        var (play, price) = panel.BuyButton(Tone.Green, "Play", "5", place);
        play.onTapped.Calls(intro, i => i.OnPlayClicked);
        // Lies exactly on the first button and starts inactive. The two differ in colour and in
        // the method they call, so they have to be exchanged, never shown together.
        var (twin, twinPrice) = panel.BuyButton(Tone.Honey, "Play", "5", place);
        twin.onTapped.Calls(intro, i => i.OnPlayClickedInsufficientEnergy);
        (twin.SceneObject.Name, twin.SceneObject.IsActive) = ("Play without energy", false);
        (intro.m_PlayButton, intro.m_PlayButtonInsufficientEnergy) = (play.SceneObject, twin.SceneObject);
        // Words and prices are listed in the same order, the ordinary button first.
        intro.m_PlayLabels = [WordOn(play), WordOn(twin)];
        intro.m_PlayPriceLabels = [price, twinPrice];
        return intro;

        // Relies on the look that the button was built with; a button without one, or without a
        // text, fails here.
        static Label WordOn(Button button) => button.SceneObject.GetComponent<ButtonLook>()!.m_Text!;
    }

    /// <summary>
    /// An invisible layer that catches touches once it is switched on. Each of the two intros gets
    /// its own, so that one can release its block without lifting the other's.
    /// </summary>
    private static SceneObject AddBlocker(Pane screen)
    {
        var blocker = screen.Layer("Blocker").Object;
        blocker.AddComponent<TouchArea>();
        blocker.IsActive = false;
        return blocker;
    }

    /// <summary>
    /// The first time the pillars rise one after the other; later Nell is in her last position at once.
    /// </summary>
    private void AddMotions(Pane screen, VIPLevelIntro intro)
    {
        var first = new ClipDraft(screen.Object).Call(100, intro, i => i.AvatarTransitionToStart);
        // The pillars start at 300, 440, 580, 720 and 860. The index is passed as an argument and
        // not captured, so each call keeps its own value.
        for (var i = 0; i < Pillars; i++)
            first.Call(300 + i * 140, intro, v => v.TriggerLevelNodeIntroAnimation, i);
        // The last pillar starts at 860 and grows for 320, so it is done at 1180, just before the
        // first is selected. That takes 260 and ends at 1460, before the level is advanced at
        // 1500. Longer clips on the pillars need later times here.
        first.Call(1200, intro, v => v.TriggerLevelNodeSelectAnimation, 0).Call(1500, intro, v => v.TryAdvanceOrFailLevel);
        // Stay does nothing and waits for one of the triggers. Returning skips the rise of the
        // pillars, puts Nell in place at 30 and goes on at 900.
        screen.Object.AddComponent<Animator>().Data = bundle.Add("vip_screen", new AnimatorData()
            .AddState("Stay", new ClipDraft(screen.Object).Finish())
            .AddState("Intro", first.Finish())
            .AddState("Returning", new ClipDraft(screen.Object)
                .Call(30, intro, i => i.AvatarTeleportToCurrentPillar).Call(900, intro, i => i.TryAdvanceOrFailLevel).Finish())
            .OnTrigger("Intro", "Intro").OnTrigger("Returning", "Returning"));
    }
}
