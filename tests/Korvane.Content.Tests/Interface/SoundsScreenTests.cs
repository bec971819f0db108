/*
 * Picks an entry on the sounds screen and waits until the audio system plays two kinds of sound at
 * once: one that carries a mix snapshot and one that doesn't, without which the snapshot would
 * have nothing to act on.
 */
using Korvane.Content.Interface.Gallery;
using Korvane.Game.UI.Design;
using Quillon.Audio;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Content.Tests.Interface;

public sealed class SoundsScreenTests
{
    [Fact]
    public void What_only_bends_the_mix_is_heard_on_a_telephone()
    {
        using var test = new TestHost();
        _ = new TestPlayer(test.Host);
        var audio = test.Host.Add(new AudioSystem(test.Host));
        var screen = new SoundsScreen();
        test.Host.Scenes.Persistent.Add(screen);
        test.Frames(2);
        foreach (var name in (ReadOnlySpan<string>)["Mix snapshots", "Megaphone"])
        {
            // The second entry may appear only after the first is clicked, so each is waited for
            // and then looked up again.
            test.RunUntil(() => Find(name) is not null);
            Find(name)!.Click();
        }

        test.RunUntil(() => audio.Playing.Any(static sound => sound.Snapshot is not null) && audio.Playing.Any(static sound => sound.Snapshot is null));

        ChoiceButton? Find(string name) => screen.Object.FindAllInChildren<ChoiceButton>().FirstOrDefault(button => button.Object.FindInChildren<Label>()?.Text == name);
    }
}
