namespace Marrowick.Game;

public static class LocalNotificationDataUtils;
