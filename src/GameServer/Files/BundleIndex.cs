/*
 * Carries the listed bundles and their total size in bytes.
 */
namespace Rokkaku.GameServer.Files;

public sealed class BundleIndex
{
    public Bundle[] bundles = [];
    public long dlsize;
}
