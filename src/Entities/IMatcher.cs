namespace Marrowick.Entities;

/// <summary>
/// Chooses entities. Equal matchers share one group, and groups are never dropped: an own matcher must have
/// value equality. It may look at component values; it is asked again whenever a watched component is replaced.
/// </summary>
public interface IMatcher<in TEntity> where TEntity : Entity
{
    /// <summary>The components whose changes can change the answer.</summary>
    int[] indices { get; }

    bool Matches(TEntity entity);
}
