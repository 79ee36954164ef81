using Marrowick.Engine;

namespace Pellidor;

/// <param name="bundle">Null when it is not open.</param>
/// <param name="isShippedBundle">Whether it is shipped with the game.</param>
/// <param name="bytesDownloaded">0 when it was already on disk.</param>
public delegate void BundleFinishedDelegate(Bundle? bundle, bool success, bool isShippedBundle, long bytesDownloaded);
