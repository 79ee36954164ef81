/*
 * Prepares the display when a level entity appears and starts the clock when the started flag is
 * set. Both triggers lead to Execute, which first tries to dress the helper, then sets up
 * countdown and star bar for a level, and finally starts the countdown and announces the start.
 * Initialize and TearDown add and remove the observer that resumes play after a successful
 * pay-to-continue.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sets up the HUD for the level, and starts the clock when play begins.</summary>
public sealed class StartLevelSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private const string Complaint = "StartLevelSystem.SetupLevelCountDownView: ";

    private readonly GameContext m_Game = contexts.game;

    public void Initialize() => GameEventManager.AddObserver<OnPayToContinueSucceededEvent>(OnContinued);

    public void TearDown() => GameEventManager.RemoveObserver<OnPayToContinueSucceededEvent>(OnContinued);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Level.Added(), GameMatcher.LevelStarted.Added());

    /// <summary>
    /// Nothing is set up without a level, which also guarantees the level entity that Execute
    /// passes to the countdown.
    /// </summary>
    protected override bool Filter(GameEntity entity) => m_Game.hasLevel;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        m_Game.isLastCustomerSeated = false;
        // When the venue opens, or at the start if the clothes have arrived only then.
        DressHelper();
        foreach (var entity in entities)
        {
            if (entity.hasLevel && LevelSelectionController.Instance.SelectedLevel is { } level)
            {
                SetupLevelCountDownView(level);
                SetupStarProgress(level);
            }
            if (entity.isLevelStarted)
            {
                LevelOutroController.Instance.StartLevelCountdown(m_Game.levelEntity!);
                VenueLevelStarted.Post();
                CPEHelper.OnLevelStarted();
            }
        }
    }

    private void DressHelper()
    {
        var skin = SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(
            LevelSelectionController.Instance.GetSelectedVenueId());
        // Runs with every batch, so the check for an existing skin keeps it from being added
        // twice. A helper, a skin for the venue and ownership of that skin are all required.
        if (m_Game.venueHelperEntity is { hasHelperSuperChefSkin: false } helper && skin is not null
            && SuperHelperChefUtil.IsSuperHelperChefSkinOwned(skin.superChefSkinId))
            helper.AddHelperSuperChefSkin(skin.superChefSkinId);
    }

    private void SetupLevelCountDownView(Level level)
    {
        var (clock, counter) = (m_Game.levelTimeCountDownEntity, m_Game.levelCustomerCountDownEntity);
        var parties = LevelStateUtils.NumParties;
        var isTimed = level.endConditionType == Level.EndConditionType.seconds;
        // Only one of the two displays fits the level: the clock for a time limit, the customer
        // counter for any other end condition. The other one is hidden if it has a view.
        if ((isTimed ? counter : clock) is { hasView: true } unused)
            GameObjectUtils.LazySetActive(unused.view.gameObject, false);
        // A missing display is logged and left out; the level continues without it.
        if ((isTimed ? clock : counter) is null)
            DebugUtils.LogError($"{Complaint}Level {(isTimed ? "time" : "customer")} countdown entity is undefined.");
        else if (isTimed)
            CountDownTimerUtils.ShowFullTime(clock, level.endConditionTarget);
        else
            CountDownTimerUtils.UpdateAmountCountDownView(counter, parties, parties);
    }

    private void SetupStarProgress(Level level)
    {
        // Only the first win condition is shown on the bar, and a level without any leaves the bar
        // untouched.
        if (level.winConditions is not [var first, ..])
            return;
        var bar = m_Game.starProgressEntity is { } entity
            ? GameEntityLink.GetLinkedMonoBehaviour<StarProgressUI>(entity)
            : null;
        // Covers both a missing entity and an entity without a linked StarProgressUI.
        if (bar == null)
            DebugUtils.LogError(Complaint + "star progress bar entity is missing");
        else
            bar.SetWinCondition(first);
    }

    /// <summary>
    /// In timed levels LevelClosedSystem has cleared this flag when time ran out, so setting it
    /// triggers Execute again and restarts the countdown.
    /// </summary>
    private void OnContinued(GameEvent gameEvent) => m_Game.isLevelStarted = true;
}
