namespace Marrowick.Game;

/// <summary>A record that finds those it refers to by id once all records have been read.</summary>
public interface IPostProcessableObject<in TContext>
{
    void DoPostProcessing(TContext context);
}
