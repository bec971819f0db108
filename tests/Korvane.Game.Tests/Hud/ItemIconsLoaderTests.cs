/*
 * Checks which icon ItemIconsLoader picks for an item and how often it loads and releases
 * pictures. The loader gets a DispatchProxy as its IAssetProvider, which counts the calls and
 * passes them on to the host's assets. Loading is asynchronous, so the tests run the host until
 * the task has completed before they read its result.
 */
using System.Reflection;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class ItemIconsLoaderTests : IDisposable
{
    private static readonly AssetReference Own = AssetKeys.Of("own"), Red = AssetKeys.Of("red"), Blue = AssetKeys.Of("blue");

    private readonly TestHost _test = new();
    private readonly Assets _assets;
    private readonly ItemIconsLoader _loader;

    public ItemIconsLoaderTests()
    {
        // The proxy is one object with two faces: the loader sees the interface, and the tests
        // read the counters through the class.
        var provider = DispatchProxy.Create<IAssetProvider, Assets>();
        _assets = (Assets)(object)provider;
        _loader = new ItemIconsLoader(provider);
        // Only Own has a picture. Red and Blue remain mere references, which is why loading Red
        // gives null.
        _test.Host.Assets.Register<Picture>(Own.Id, () => new IconPicture("M0 0"));
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// The colour is an index into the list of red and blue: 1 gives blue, 5 lies past the end and
    /// gives the first, red. Hair ignores the list and uses the item's own picture.
    /// </summary>
    [Theory]
    [InlineData(EGeometry.Feet, 1u, "blue")]
    [InlineData(EGeometry.Feet, 5u, "red", Label = "a colour without an icon shows the first")]
    [InlineData(EGeometry.Hair, 1u, "own", Label = "hair has one icon for all colours")]
    public void Clothes_have_an_icon_for_each_colour(EGeometry slot, uint color, string expected) => Assert.Equal(AssetKeys.Of(expected),
        ItemIconsLoader.GetIconReference(new ClothesInventoryItemConfig { ClothesType = slot, SpriteRef = Own, MaterialIconsReference = [Red, Blue] }, color));

    [Fact]
    public void Items_with_one_picture_share_one_load()
    {
        var item = new InventoryItemConfig { SpriteRef = Own };
        // The second item differs only in its Id and shares the load; the third has no picture and
        // gives null without asking for one.
        var icons = _loader.LoadIconsAsync([item, item with { Id = 2 }, new InventoryItemConfig()]);
        _test.RunUntil(() => icons.IsCompleted);
        Assert.NotNull(icons.Result[0]);
        Assert.Same(icons.Result[0], icons.Result[1]);
        Assert.Null(icons.Result[2]);

        _loader.ReleaseAll();
        _test.Frames(2);
        Assert.Equal((1, 1), (_assets.Loads, _assets.Releases));
    }

    [Fact]
    public void A_missing_picture_is_asked_for_once()
    {
        var item = new InventoryItemConfig { SpriteRef = Red };
        for (var i = 0; i < 2; i++)
        {
            var icon = _loader.LoadIconAsync(item);
            _test.RunUntil(() => icon.IsCompleted);
            Assert.Null(icon.Result);
            // Releasing between the rounds must not make the loader forget that the picture is
            // missing.
            _loader.ReleaseAll();
        }

        Assert.Equal(1, _assets.Loads);
    }

    /// <summary>Hands on to the host, and counts.</summary>
    public class Assets : DispatchProxy
    {
        public int Loads { get; private set; }
        public int Releases { get; private set; }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == nameof(IAssetProvider.LoadWithHandle))
            {
                Loads++;
                // The task is complete at once, but the handle in it may still be loading.
                return Task.FromResult(Quillon.Host.Current.Assets.Load<Picture>((AssetReference)arguments![0]!));
            }

            // Whatever isn't LoadWithHandle is counted as a release, with the handle as its first
            // argument.
            Releases++;
            ((AssetHandle<Picture>?)arguments![0])?.Release();
            return null;
        }
    }
}
