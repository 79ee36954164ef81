/*
 * Value that pairs a named attachment with a skeleton slot's index.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public readonly record struct AvatarRigItemPiece(int slotIndex, string attachmentName, SkeletonPicture attachment);
