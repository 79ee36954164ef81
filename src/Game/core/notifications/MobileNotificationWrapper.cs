using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class MobileNotificationWrapper : Component;
