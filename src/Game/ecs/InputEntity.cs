namespace Marrowick.Game;

public sealed partial class InputEntity : IIdEntity, IViewEntity, IPausedEntity;
