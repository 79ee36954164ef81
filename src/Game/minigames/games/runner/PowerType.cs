namespace Marrowick.Game;

public enum PowerType
{
    /// <summary>Earns a point.</summary>
    energy = 0,

    /// <summary>Costs a life.</summary>
    mine = 1,
}
