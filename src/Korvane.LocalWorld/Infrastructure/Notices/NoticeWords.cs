/*
 * Adds three console words at scope start, each acting on the player who called it. Notices and
 * alerts go out at once, while a popup waits in AskAsync for PopUpKeeper and then reports the
 * answer as a notice.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Console;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Console words that show what the world can say and ask.</summary>
public sealed class NoticeWords(ConsoleWords words, PopUpKeeper popUps, FrameTasks tasks) : IScopeStart
{
    private static readonly NetworkPopUpData Question = new("_questionTitle", "_questionText");

    public void OnScopeStart()
    {
        // The kind is clamped, so 9 becomes 4. Text that begins with an underscore is sent as a
        // localized key, other text as it stands.
        words.Add("notice", "notice 2 The soup is ready: shows a notice of a kind from 0 to 4", call => call.Player.Notify(
            new NotificationData((ENotificationType)Math.Clamp(call.Whole(0), 0, 4), call.Rest(1), isLocalized: call.Rest(1).StartsWith('_'))));
        words.Add("alert", "alert Storm: shows an announcement; or Restart, Welcome", call => call.Player.Alert(call.Text(0)));
        words.Add("popup", "popup slider: asks something; or confirm, payment, number", call => tasks.Detach(AskAsync(call)));
    }

    private async Task AskAsync(ConsoleCall call)
    {
        var player = call.Player;
        // An unknown word asks the plain confirmation too. A null payment or number, which means
        // no, becomes empty text.
        var answer = call.Text(0) switch
        {
            "slider" => $"{await popUps.ConfirmBySliderAsync(player, Question)}",
            "payment" => $"{await popUps.ChoosePaymentAsync(player, Question)}",
            "number" => $"{await popUps.AskNumberAsync(player, Question)}",
            _ => $"{await popUps.ConfirmAsync(player, Question)}",
        };
        player.Notify(ENotificationType.Log, "_questionAnswer", answer);
    }
}
