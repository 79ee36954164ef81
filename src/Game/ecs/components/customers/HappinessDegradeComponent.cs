using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HappinessDegradeComponent : Cloneable, IComponent
{
    /// <summary>Seconds from full to nothing.</summary>
    public float totalDegradeTime;
}
