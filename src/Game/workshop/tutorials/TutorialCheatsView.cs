/*
 * Shows a row with a skip button for each tutorial config, beside a calm and an angry figure.
 * Created subscribes to the tutorial events; the list is filled by Started if the configs are not
 * loading, otherwise by the loaded event. A click on a skip button clears the rows and shows the
 * refreshing text until a later event fills the list again. m_CheatSlots tracks the rows so that
 * they can be destroyed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lists the tutorials that the player has not completed, and can skip them. A character complains when one is skipped.
/// </summary>
public sealed class TutorialCheatsView : Component
{
    private const float SecondsOfAnger = 1;
    private const float SecondsPerShake = 10;

    /// <summary>
    /// Without fading, the swing keeps its strength, so one shake can follow another without dying
    /// down.
    /// </summary>
    private static readonly ShakeForm s_Shake = new(new Vector3(5, 0, 0), Swings: 20, Fades: false);

    [Authored] internal SceneObject m_CheatSlotPrefab = null!;
    [Authored] internal CanvasTransform m_Content = null!;
    [Authored] internal Label m_RefreshingText = null!;
    [Authored] internal Label m_OldManText = null!;
    [Authored] internal Label m_AngryOldManText = null!;
    [Authored] internal Image m_OldMan = null!;
    [Authored] internal Image m_AngryOldMan = null!;

    private readonly List<SceneObject> m_CheatSlots = [];

    public void OnCloseButtonPressed() => SceneManager.Instance.PopScene(ScenePaths.kTutorialCheats);

    /// <summary>Keeps existing slots.</summary>
    public void UpdateTutorialConfigSlotList()
    {
        m_RefreshingText.SceneObject.IsActive = false;
        var tutorials = TutorialManager.Instance.TutorialConfigs;
        var list = new CheatSlotList(m_Content, m_CheatSlotPrefab, rowHeight: 110, firstRow: 50);
        list.SetHeight(tutorials.Count, air: 0);
        foreach (var tutorial in tutorials.Values)
        {
            var row = list.AddRow();
            var view = row.GetComponent<TutorialCheatSlotView>()!;
            // The skip button reports this label's text as the tutorial's name, so it must hold
            // the plain name.
            view.tutorialNameText.Text = tutorial.tutorialConfig.tutorialName;
            view.OnTutorialSkipped = OnTutorialSkipped;
            m_CheatSlots.Add(row);
        }
    }

    protected override void Created()
    {
        GameEventManager.AddObserver<OnTutorialConfigsLoaded>(OnConfigsLoaded);
        GameEventManager.AddObserver<OnTutorialLockStatusChangedEvent>(OnTutorialLockStatusChanged);
        ShakeForever(m_OldMan);
        ShakeForever(m_AngryOldMan);
        ShowAngryOldMan(false);
    }

    protected override void Started()
    {
        // While the configs are loading the list stays empty, and the observer added in Created
        // fills it when they arrive.
        if (!TutorialManager.Instance.IsLoadingConfigs)
            UpdateTutorialConfigSlotList();
    }

    protected override void Destroyed()
    {
        // Matches the calls in Created. Without it, the event manager would go on calling a
        // destroyed view.
        GameEventManager.RemoveObserver<OnTutorialConfigsLoaded>(OnConfigsLoaded);
        GameEventManager.RemoveObserver<OnTutorialLockStatusChangedEvent>(OnTutorialLockStatusChanged);
    }

    private static void ShakeForever(Image figure)
    {
        // Each shake starts the next one when it ends, and the chain stops once the image is gone.
        if (figure != null)
            new Sequence().Append(figure.Transform.ShakePosition(SecondsPerShake, s_Shake))
                .AppendCall(() => ShakeForever(figure));
    }

    private void OnConfigsLoaded(GameEvent gameEvent) => UpdateTutorialConfigSlotList();

    private void OnTutorialLockStatusChanged(GameEvent gameEvent)
    {
        // An event that reports a lock leaves the list as it is.
        if (gameEvent is OnTutorialLockStatusChangedEvent { IsLocked: false })
            UpdateTutorialConfigSlotList();
    }

    /// <summary>The list is rebuilt at the next tutorial update.</summary>
    private void OnTutorialSkipped(string tutorialName)
    {
        m_RefreshingText.SceneObject.IsActive = true;
        ShowAngryOldMan(true);
        DelayedCallbackExecutor.Instance.Add(() => ShowAngryOldMan(false), SecondsOfAnger);
        foreach (var row in m_CheatSlots)
            row.Destroy();
        // Forgets the destroyed rows, or the next skip would destroy them a second time.
        m_CheatSlots.Clear();
    }

    private void ShowAngryOldMan(bool isAngry)
    {
        // The delayed call from OnTutorialSkipped can run after the view has closed.
        if (!Live.Exists(this))
            return;
        m_OldMan.IsEnabled = m_OldManText.IsEnabled = !isAngry;
        m_AngryOldMan.IsEnabled = m_AngryOldManText.IsEnabled = isAngry;
    }
}
