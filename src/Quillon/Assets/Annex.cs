using Quillon.Storage;

namespace Quillon.Assets;

/// <summary>
/// Files in bundles with a catalogue and a cache of their own, for any thread. The catalogue grows: a source may build a
/// bundle only when somebody asks for the address of its file, and answers with the lines of the catalogue for it.
/// </summary>
public sealed class Annex
{
    private readonly ContentCache _cache;
    private readonly Func<string, string> _addressOf; // of a name in its folder at the source
    private readonly Lock _listing = new();
    private Catalogue _catalogue;
    private volatile AssetIndex _index = new([], null);

    internal Annex(ContentCache cache, string version, Func<string, string> addressOf) =>
        (_cache, _catalogue, _addressOf) = (cache, new() { Version = version }, addressOf);

    /// <summary>The source has turned out to have another version, of which nothing is taken.</summary>
    public bool IsSourceForeign { get; private set; }

    /// <summary>That of the last run, unless it is of another version.</summary>
    public void UseSavedCatalogue()
    {
        try
        {
            if (_cache.LoadCatalogue() is { } saved && saved.Version == _catalogue.Version)
                Use(saved);
        }
        catch (Exception e) // whatever is wrong with it, a fresh one mends it
        {
            Log.Warning("The saved catalogue is unreadable", e);
        }
    }

    public Task UpdateCatalogue() => Extend(Catalogue.FileName);

    /// <summary>What the source answers under that name, if it does so in time.</summary>
    public Task<HttpResponseMessage> Ask(string name) => _cache.Ask(_addressOf(name));

    /// <summary>The catalogue knows the label, and all its bundles are here.</summary>
    public bool Has(string label) => _index.HasLabel(label) && _index.BundlesOf(label).All(_cache.Has);

    /// <inheritdoc cref="AssetSystem.Download"/>
    public Download Download(string label, CancellationToken token = default) => _cache.Download(_index.BundlesOf(label), _addressOf, token);

    /// <summary>Deletes what the catalogue doesn't name, so not while something is on its way.</summary>
    public void CleanCache() => _cache.Clean(_index.Bundles);

    /// <summary>Null unless its bundle has been downloaded.</summary>
    public Stream? OpenFile(string address) => BundleOf(address) is { } bundle && _cache.Has(bundle) ? _cache.Open(bundle, address) : null;

    /// <summary>From the cache, or else from the source, which may have to build it first. Null when the source is foreign.</summary>
    public async Task<Stream?> FetchFile(string address)
    {
        try
        {
            if (BundleOf(address) is not null)
                return await FetchListed(address);
        }
        catch (Exception e) when (e is InvalidDataException or HttpRequestException { StatusCode: not null })
        {
            // The source no longer has what it once listed, so it is asked what it has now.
        }

        if (!IsSourceForeign)
            await Extend(address);
        return IsSourceForeign ? null : await FetchListed(address);
    }

    private async Task<Stream?> FetchListed(string address)
    {
        var bundle = BundleOf(address) ?? throw new InvalidAssetKeyException(address);
        if (!_cache.IsWhole(bundle))
            await _cache.Download([bundle], _addressOf, default);
        return _cache.Open(bundle, address);
    }

    private BundleEntry? BundleOf(string address) => _index is var index && index.FileAt(address) is { } file ? index.BundleOf(file) : null;

    private async Task Extend(string name)
    {
        var bytes = await _cache.Fetch(_addressOf(name), default).ConfigureAwait(false);
        var more = Json.Read<Catalogue>(bytes) ?? throw new InvalidDataException("The catalogue is empty");
        IsSourceForeign = more.Version != _catalogue.Version;
        if (IsSourceForeign)
            return;

        lock (_listing)
        {
            Use(_catalogue.With(more));
            _cache.SaveCatalogue(_catalogue);
        }
    }

    /// <summary>The index throws before anything has changed.</summary>
    private void Use(Catalogue catalogue) => (_index, _catalogue) = (new([], catalogue), catalogue);
}
