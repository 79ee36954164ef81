/*
 * Identifies a skin; new players own each introduced guest's default one.
 */
namespace Marrowick.Server;

internal sealed record GuestSkin(int Id);
