namespace Marrowick.Server;

/// <summary>
/// How a level is played by the one whose turn it is: as a part of the story, of an event … Features whose levels go
/// other ways than the story answer the <see cref="ModeQuestion"/>.
/// </summary>
internal abstract class LevelMode(Turn turn, LevelPath level)
{
    public LevelPath Level => level;

    /// <summary>What it costs to play.</summary>
    public virtual EnergyKind Energy => EnergyKind.Standard;

    public virtual WinCondition[] Goals => Rules?.WinConditions ?? [];

    /// <summary>What its score is counted by, as in a <see cref="WinCondition"/>.</summary>
    public virtual string? ScoreType => Goals.FirstOrDefault()?.Type;

    /// <summary>Who comes, and how soon.</summary>
    public virtual DeckRules Deck => Rules!.Deck;

    public abstract LevelStanding Standing { get; }

    /// <summary>Its goals are stars, or count like them.</summary>
    public virtual bool HasStars => true;

    protected Turn Turn => turn;

    /// <summary>None when the game no longer has it.</summary>
    protected LevelRules? Rules { get; } = turn.Rules.Get<LevelTable>().FindLevel(level);

    /// <exception cref="RefusedException">The player cannot play it now.</exception>
    public abstract void CheckStart();

    /// <summary>Takes what a start costs beside energy and boosts.</summary>
    /// <exception cref="RefusedException">The player does not have it.</exception>
    public virtual void PayStart() { }

    /// <summary>The game does not know that the shift was started, so it has cost nothing.</summary>
    public virtual void ReturnStart() { }

    /// <summary>Changes who comes.</summary>
    public virtual Party[] Prepare(Party[] parties) => parties;

    /// <summary>An attempt is over, however it has ended.</summary>
    public abstract void CountAttempt();

    /// <summary>The player has given up, or could not go on.</summary>
    public virtual void Quit() { }

    /// <summary>Reckons what this way of playing counts by.</summary>
    public virtual LevelResult Rate(LevelResult result) => result;

    /// <summary>Keeps what is better than before, and opens what comes next.</summary>
    /// <returns>What the shift pays beside its coins.</returns>
    public abstract IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals);

    /// <summary>What the game is told on top before the shift.</summary>
    public virtual InitAnswer Complete(InitAnswer answer) => answer;

    /// <summary>What the game is told on top after the shift.</summary>
    public virtual EndAnswer Complete(EndAnswer answer) => answer;
}
