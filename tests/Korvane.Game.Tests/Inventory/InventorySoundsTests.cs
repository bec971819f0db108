/*
 * Checks that InventorySounds plays the eating sound only when an expected food item leaves the
 * bag soon afterwards. Expect is given the item and the bag, time passes, one soup is removed and
 * Compare looks at the bag again, while Heard keeps the last path played. A Forget in between or a
 * wait of 2 s must leave it silent.
 */
using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Audio;
using Quillon.Physics;
using Quillon.Testing;
using static Korvane.Game.Tests.Inventory.TestItems;

namespace Korvane.Game.Tests.Inventory;

public sealed class InventorySoundsTests
{
    [Theory]
    [InlineData(0.3, false, "event:/Item/Eat")]
    [InlineData(0.3, true, null, Label = "refused, and then dropped")]
    [InlineData(2, false, null, Label = "refused, and later sold")]
    public void Only_a_meal_sounds_like_one(double secondsUntilItIsGone, bool isDropped, string? expected)
    {
        using var test = new TestHost();
        var (heard, items) = (new Heard(), new TestItems());
        var (sounds, bag) = (new InventorySounds(heard), new Core.Inventory.Inventory(InventoryCreateUtils.CreateData(4, 10), items));
        // With two soups one is left after the removal, so a meal must be recognised by the
        // falling count and not by an emptied cell.
        bag.TryAddItem(Of(Soup, 2));

        sounds.Expect(items.GetInventoryItemConfig(Soup)!, bag);
        test.Run(secondsUntilItIsGone);
        if (isDropped)
            sounds.Forget();
        bag.TryRemoveItem(0, 1, out _);
        sounds.Compare(null, bag);
        Assert.Equal(expected, heard.Last);
    }

    /// <summary>
    /// Records the path of the two methods that play a sound once. Those that hand out or stop a
    /// SoundInstance throw, so a test fails as soon as InventorySounds calls one.
    /// </summary>
    private sealed class Heard : IAudioService
    {
        public string? Last { get; private set; }

        public event Action BanksLoaded { add { } remove { } }
        public bool IsBanksLoaded => true;

        public void PlayInstanceOnce(string path, Vector3 position = default, params ReadOnlySpan<ParameterValue> data) => Last = path;
        public void PlayAttachedInstanceOnce(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data) => Last = path;
        public SoundInstance CreateInstance(string path, params ReadOnlySpan<ParameterValue> data) => throw new NotSupportedException();
        public SoundInstance CreateAttachedInstance(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data) => throw new NotSupportedException();
        public SoundInstance PlayInstance(string path, Vector3 position = default, params ReadOnlySpan<ParameterValue> data) => throw new NotSupportedException();
        public SoundInstance PlayAttachedInstance(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data) => throw new NotSupportedException();
        public void StopAndRelease(SoundInstance instance, bool fade = true) => throw new NotSupportedException();
    }
}
