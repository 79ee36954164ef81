using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HappinessDegradeComponent : Cloneable, IComponent
{
    /// <summary>Seconds from full to empty.</summary>
    public float totalDegradeTime;
}
