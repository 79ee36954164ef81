namespace Marrowick.Game;

/// <summary>Record that resolves references by id after all records are loaded.</summary>
public interface IPostProcessableObject<in TContext>
{
    void DoPostProcessing(TContext context);
}
