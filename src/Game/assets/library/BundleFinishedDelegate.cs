using Marrowick.Engine;

namespace Pellidor;

/// <param name="bundle">Null when it is not open.</param>
/// <param name="isShippedBundle">It lies beside the program.</param>
/// <param name="bytesDownloaded">0 when it was here already.</param>
public delegate void BundleFinishedDelegate(Bundle? bundle, bool success, bool isShippedBundle, long bytesDownloaded);
