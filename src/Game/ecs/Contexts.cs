using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Entity contexts shared by systems, views and utilities.</summary>
public sealed class Contexts
{
    /// <summary>Name of the index that finds entities by <see cref="IdComponent"/>.</summary>
    public const string Id = "Id";

    public Contexts()
    {
        InitializeEntityIndices();
        AddIdListener.Register(game);
    }

    public static Contexts sharedInstance => GameState.Of<Contexts>();

    public GameContext game { get; } = new();

    public InputContext input { get; } = new();

    public TutorialContext tutorial { get; } = new();

    public Context[] allContexts => [game, input, tutorial];

    /// <summary>Destroys all entities. Their ids are not reused.</summary>
    public void Reset()
    {
        game.DestroyAllEntities();
        input.DestroyAllEntities();
        tutorial.DestroyAllEntities();
    }

    private void InitializeEntityIndices()
    {
        game.AddIndex(Id, new PrimaryIndex<GameEntity, int>(game.GetGroup(GameMatcher.Id), KeyOf));
        input.AddIndex(Id, new PrimaryIndex<InputEntity, int>(input.GetGroup(InputMatcher.Id), KeyOf));

        static int KeyOf(IComponent id) => ((IdComponent)id).value;
    }
}
