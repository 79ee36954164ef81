/*
 * Lets conditions be chained, each call passing only its own kind of index to Matcher.With and
 * leaving the other two empty. With builds a new matcher, so the one extended can still be used
 * elsewhere. Triggers only pair a matcher with the kind of change to collect; nothing is evaluated
 * here.
 */
namespace Marrowick.Entities;

/// <summary>Extends matchers, and creates triggers from them.</summary>
public static class MatcherExtensions
{
    extension<TEntity>(Matcher<TEntity> matcher) where TEntity : Entity
    {
        public Matcher<TEntity> AllOf(params int[] indices) => matcher.With(indices, [], []);

        public Matcher<TEntity> AllOf(params IMatcher<TEntity>[] singles) =>
            matcher.With(Matcher<TEntity>.IndicesOf(singles), [], [], Matcher<TEntity>.NamesOf(singles));

        public Matcher<TEntity> AnyOf(params int[] indices) => matcher.With([], indices, []);

        public Matcher<TEntity> AnyOf(params IMatcher<TEntity>[] singles) =>
            matcher.With([], Matcher<TEntity>.IndicesOf(singles), [], Matcher<TEntity>.NamesOf(singles));

        // An entity is rejected as soon as it has one of these components, not only when it has
        // all of them.
        public Matcher<TEntity> NoneOf(params int[] indices) => matcher.With([], [], indices);

        public Matcher<TEntity> NoneOf(params IMatcher<TEntity>[] singles) =>
            matcher.With([], [], Matcher<TEntity>.IndicesOf(singles), Matcher<TEntity>.NamesOf(singles));

        /// <summary>Returns the same matcher with component names for ToString.</summary>
        public Matcher<TEntity> Named(string[] componentNames) => matcher.With([], [], [], componentNames);
    }

    /// <summary>
    /// Accepts any matcher, including those that check values, whereas the extensions above need
    /// the index sets of Matcher.
    /// </summary>
    extension<TEntity>(IMatcher<TEntity> matcher) where TEntity : Entity
    {
        public Trigger<TEntity> Added() => new(matcher, GroupChange.Added);

        public Trigger<TEntity> Removed() => new(matcher, GroupChange.Removed);

        public Trigger<TEntity> AddedOrRemoved() => new(matcher, GroupChange.AddedOrRemoved);
    }
}
