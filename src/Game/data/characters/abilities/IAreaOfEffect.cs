namespace Marrowick.Game;

/// <summary>An ability that reaches only those nearby.</summary>
public interface IAreaOfEffect
{
    /// <summary>In scene units.</summary>
    float radius { get; }
}
