namespace Marrowick.Game;

/// <summary>Ability that affects only nearby guests.</summary>
public interface IAreaOfEffect
{
    /// <summary>Scene units.</summary>
    float radius { get; }
}
