using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed partial class HelperSuperChefSkinListenerComponent;
