/*
 * Finds the first element with a given id, skipping nulls; a null list gives null.
 */
namespace Marrowick.Game;

public static class ObjectWithIntIdUtils
{
    public static T? FindOrNull<T, TId>(TId id, IEnumerable<T?>? list) where T : class, IObjectWithId<TId> =>
        list?.FirstOrDefault(element => element != null && EqualityComparer<TId>.Default.Equals(element.Id, id));
}
