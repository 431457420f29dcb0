using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>The open bundles, whose assets the game can load.</summary>
internal sealed class LoadedBundles(BundleDiskCache cache)
{
    /// <summary>An archive is a wrapper around an encrypted bundle if it has a file whose name is this text followed by the bundle's name.</summary>
    internal const string CRYPTO_SIGN = "____cryptosign____";

    private readonly Dictionary<string, AssetSource> bundleDic = [];

    public string[] Names => [.. bundleDic.Keys];

    public bool Contains(string bundleName) => bundleDic.ContainsKey(bundleName);

    public bool Contains(string bundleName, string assetName) =>
        bundleDic.GetValueOrDefault(bundleName)?.Files.Any(f => f.AssetName == assetName) == true;

    public void Unload(string bundleName)
    {
        if (bundleDic.Remove(bundleName, out var source)) World.Current.Assets.RemoveSource(source);
    }

    /// <summary>
    /// Opens a cached bundle if there is one, or deletes it if it is broken or can't be read. For an encrypted one it returns a routine, which the
    /// caller has to run.
    /// </summary>
    public IEnumerator<Wait?>? OpenCached(string name)
    {
        if (cache.FindFiles(name).LastOrDefault() is not { } file) return null;
        try
        {
            if (!RetryingFile.Retry(() => BundleDiskCache.HasValidChecksum(file))) throw new InvalidDataException("it has changed on the disk");
            var source = AssetSource.FromArchive(file, name);
            if (source.Files.Any(f => f.AssetName == CRYPTO_SIGN + name) && source.Files.FirstOrDefault(f => f.AssetName == name) is { } wrapped)
                return CoDecipher(name, wrapped);
            AddToAssets(name, source);
        }
        catch (Exception broken) when (broken is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            DeleteBrokenBundle(name, broken);
        }
        return null;
    }

    private IEnumerator<Wait?> CoDecipher(string name, AssetFile wrapped)
    {
        var cipher = new AESCryption(ClientCiphers.CipherKeys.BundlePassword, ClientCiphers.CipherKeys.BundleSalt);
        var work = Task.Run(() => AssetSource.FromArchive(name, cipher.Decryption(wrapped.Read())));
        yield return Wait.Until(() => work.IsCompleted);
        if (work.IsCompletedSuccessfully) AddToAssets(name, work.Result);
        else DeleteBrokenBundle(name, work.Exception!.InnerException!);
    }

    private void AddToAssets(string name, AssetSource source)
    {
        bundleDic[name] = source;
        World.Current.Assets.AddSource(source, isFromDownload: true);
    }

    /// <summary>Deletes a broken bundle, so that the next download replaces it.</summary>
    private void DeleteBrokenBundle(string name, Exception broken)
    {
        World.Current.Log($"The bundle {name} is unreadable: {broken.Message}");
        cache.Delete(name);
    }
}
