namespace Marrowick.Game;

public sealed partial class GameEntity : IIdEntity, IViewEntity, IPausedEntity;
