/*
 * Drafts components on m_Canvas, packs the canvas into a bundle and plays the scene loaded from
 * it. A test sets its fields first and calls Open after that, because later changes to the draft
 * do not reach the saved scene. What runs are loaded copies, so the assertions look objects up in
 * Host.Scenes instead of using the drafted ones. xUnit makes a new instance for each test, which
 * gives each its own canvas and content.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests small components that only scenes use. Each is loaded from a bundle, as in the game.</summary>
public sealed class ScenePartTests : GameTest
{
    /// <summary>
    /// The tests write to the same folder, which works because xUnit runs the tests of one class
    /// one after another.
    /// </summary>
    private static readonly string s_Folder = Path.Combine(AppContext.BaseDirectory, "scene-parts");

    private readonly ContentWriter m_Content = new();
    private readonly SceneObject m_Canvas = CanvasDraft.Make("Canvas");

    /// <summary>
    /// Prefabs and the scene must go into the same bundle, the one that Open saves and opens.
    /// </summary>
    private BundleDraft Bundle => m_Content.Bundle("bundle_parts");

    /// <summary>
    /// The query runs anew on each use and leaves out inactive labels, so it gives what can be seen
    /// at that moment.
    /// </summary>
    private IEnumerable<string> ShownTexts => Host.Scenes.FindAll<Label>().Select(label => label.Text);

    [Fact]
    public void Labels_fill_themselves_in_the_players_language()
    {
        LocalSaveManager.Instance.SelectedLanguage = "fr";
        StringManager.Instance.ReadStringsFromKeyValueDoc("", reset: true);
        var setter = m_Canvas.AddComponent<StringSetterRichText>();
        (setter.m_LocalizedText, setter.m_LocId) = (AddLabel(), "Soup");
        var formatter = m_Canvas.AddComponent<StringFormatter>();
        (formatter.m_FormattedText, formatter.m_FormatLocId) = (AddLabel(), "Greeting");
        formatter.m_PlaceholderLocIds = ["Soup"];
        m_Canvas.AddComponent<HUDCounter>().counterTMP = AddLabel();
        // This counter has no counterTMP and has to find the label on its own object.
        AddLabel().SceneObject.AddComponent<HUDCounter>().displayType = HUDCounter.DisplayType.Stars;

        Open();
        // The greeting shows that a placeholder is itself looked up: Soup becomes "Soupe" before
        // it is put into the text.
        Assert.Equal(["Soupe", "Bonjour, Soupe !", "100", "10"], ShownTexts);
    }

    [Fact]
    public void Labels_move_from_one_text_to_another_while_they_are_seen()
    {
        const TextSetterId Before = TextSetterId.LevelPreviousRewardCurrency;
        const TextSetterId Now = TextSetterId.LevelCurrentRewardCurrency;
        m_Canvas.AddComponent<TextSetterView>().m_Controller = new TextSetterController
        {
            m_IdTexts = [new() { id = Before, text = "5" }, new() { id = Now, text = "8" }],
        };
        foreach (var id in new[] { Before, Now, TextSetterId.None, Before })
        {
            var label = AddLabel();
            var setter = label.SceneObject.AddComponent<TextSetter>();
            (setter.m_SetterId, setter.m_TextToBeReplaced) = (id, label);
        }
        // The last label is inactive while the ids change, so it shows what a late setter gets.
        m_Canvas.Children[^1].IsActive = false;

        Open();
        // The id None gives an empty text.
        Assert.Equal(["5", "8", ""], ShownTexts);
        var texts = Host.Scenes.Find<TextSetterView>()!.Controller!;
        Assert.Same(TextSetterController.Instance, texts);

        texts.ReplaceText(Now, "9");
        // A new text alone does not touch the labels that are already shown.
        Assert.Equal(["5", "8", ""], ShownTexts);
        texts.ReplaceId(Before, Now);
        // The first label now follows Now and reads its present text, 9. The second keeps the 8 it
        // was filled with.
        Assert.Equal(["9", "8", ""], ShownTexts);
        Host.Scenes.FindAll<TextSetter>(withInactive: true)[^1].SceneObject.IsActive = true;
        // The last label was inactive during ReplaceId, so it still has the id Before and shows 5.
        Assert.Equal(["9", "8", "", "5"], ShownTexts);
    }

    [Fact]
    public void The_panel_for_the_speed_stays_the_only_one_from_scene_to_scene()
    {
        var panel = m_Canvas.AddComponent<TimeScaleView>();
        panel.m_Log2Slider = CanvasDraft.Box(m_Canvas, "Speed").AddComponent<Slider>();
        panel.m_ScaleText = AddLabel();
        var keeper = m_Canvas.AddComponent<TimeScaleSingletonBehaviour>();
        (keeper.m_DestroysNextInstance, keeper.m_KeepAcrossSceneLoads) = (true, true);

        Open();
        var first = Host.Scenes.Find<TimeScaleView>();
        Drag(500);
        // The slider holds the logarithm to base 2, so its right end of 3 gives a speed of 8.
        Assert.Equal((8, "8"), (Host.Clock.TimeScale, ShownTexts.Single()));

        // Loading the scene again brings a second panel. The kept one must survive and the new one
        // must go, so one panel and one label remain.
        Host.Scenes.Load("Parts");
        Step(2);
        Assert.Same(first, Assert.Single(Host.Scenes.FindAll<TimeScaleView>(withInactive: true)));
        Assert.Same(first, TimeScaleSingletonBehaviour.Instance);
        Assert.Equal("8", ShownTexts.Single());
        Drag(-500);
        // The left end means a full stop, which no power of two would give.
        Assert.Equal((0, "0"), (Host.Clock.TimeScale, ShownTexts.Single()));

        void Drag(float way)
        {
            var place = CanvasDraft.PlaceOf(Host.Scenes.Find<Slider>()!);
            TestPopups.Play($"drag {place.X} {place.Y} {place.X + way} {place.Y} 0.2", frames: 2);
        }
    }

    [Fact]
    public void A_scene_brings_its_own_dialog_for_a_lost_connection()
    {
        var server = new ServerDouble();
        var dialog = TestPopups.ConnectionDialog;
        // An extra child marks this dialog, so that it can be told from another one.
        SceneObject.Draft("Own", dialog);
        m_Canvas.AddComponent<ConnectionErrorDialogSetter>().m_ShippedPrefabSource = Bundle.Add("Dialog", dialog);

        Open();
        SessionManager.Instance.ApiRequest(new HttpRequest(HttpMethod.kPost, "a", false, null, null));
        server.Fail(-1);
        Step(15);
        Assert.NotNull(Host.Scenes.FindObject("Own"));
        TestPopups.Tap("Retry");
        // The failed call and its repetition after Retry.
        Assert.Equal(["a", "a"], server.Paths);
    }

    [Fact]
    public void What_is_only_for_the_log_comes_when_it_is_switched_on()
    {
        var holder = SceneObject.Draft("Holder", m_Canvas).AddComponent<OnLogsEnabledInstantiator>();
        holder.m_ChildrenToInstantiate = [Bundle.Add("Console", SceneObject.Draft("Console"))];

        Open();
        Step(2);
        Assert.Null(Host.Scenes.FindObject("Console"));
        Host.Scenes.Find<OnLogsEnabledInstantiator>()!.IsEnabled = true;
        // The object is there at once, without a step.
        Assert.NotNull(Host.Scenes.FindObject("Console"));
    }

    [Fact]
    public void An_item_tells_about_itself_until_it_is_closed_and_a_note_goes_for_good()
    {
        var panel = CanvasDraft.Box(m_Canvas, "Panel").AddComponent<ItemInfoPanel>();
        // The panel's own image serves as the header, so its colour can be checked without another
        // object.
        panel.headerImage = panel.GetComponent<Image>();
        (panel.headerText, panel.descriptionText) = (AddLabel(panel.SceneObject), AddLabel(panel.SceneObject));
        // Calls ties the click to a method of a component in the scene, and the loaded copy has to
        // answer it too.
        panel.SceneObject.AddComponent<Button>().Clicked.Calls(panel, p => p.Close);
        panel.SceneObject.IsActive = false;
        var note = CanvasDraft.Box(m_Canvas, "Note", x: 200).AddComponent<SelfDestructBehavior>();
        note.SceneObject.AddComponent<Button>().Clicked.Calls(note, n => n.SelfDestruct);

        Open();
        // The drafted panel is replaced by the loaded one. It starts inactive, so a plain search
        // would miss it.
        panel = Host.Scenes.Find<ItemInfoPanel>(withInactive: true)!;
        // The second round shows that a closed panel can be filled and opened again.
        foreach (var item in new[] { "Cup", "Pan" })
        {
            panel.SetInfo(new Colour(1, 0, 0), item, $"A {item}.");
            Step();
            Assert.Equal([item, $"A {item}."], ShownTexts);
            Assert.Equal(new Colour(1, 0, 0), panel.headerImage!.Colour);
            TestPopups.Tap("Panel");
            Assert.Empty(ShownTexts);
        }

        TestPopups.Tap("Note");
        Assert.Null(Host.Scenes.Find<SelfDestructBehavior>(withInactive: true));
        // Closing merely hides the panel, while the note is gone even from a search that includes
        // inactive objects.
        Assert.True(Live.Exists(panel));
    }

    private Label AddLabel(SceneObject? parent = null)
    {
        var label = SceneObject.Draft("Label", parent ?? m_Canvas, new CanvasTransform()).AddComponent<Label>();
        // The labels lie over buttons and sliders; if they took rays, they would catch the taps
        // meant for those.
        label.TakesRays = false;
        return label;
    }

    /// <summary>Packs the canvas into the scene "Parts" and opens it.</summary>
    private void Open()
    {
        Bundle.AddScene("Parts", m_Canvas);
        m_Content.Save(s_Folder);
        // The bundle must be open before the scene can be loaded by its name.
        Assert.NotNull(Host.Bundles.OpenNow(Path.Combine(s_Folder, "bundle_parts")));
        Host.Scenes.Load("Parts");
        Step(2);
    }
}
