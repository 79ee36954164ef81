namespace Marrowick.Entities;

/// <summary>
/// Selects entities. Must implement value equality, since equal matchers share a group, and groups are never removed.
/// Can check component values; it is evaluated again when one of <see cref="indices"/> is replaced.
/// </summary>
public interface IMatcher<in TEntity> where TEntity : Entity
{
    /// <summary>Components on which the result depends.</summary>
    int[] indices { get; }

    bool Matches(TEntity entity);
}
