using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>Shows that an answer is awaited, and tells in words why nobody was let in.</summary>
public sealed class AuthorizationNotice(HintService hints, ILoaderViewService loader)
{
    /// <param name="form">Where the player mends what was refused.</param>
    public async Task FollowAsync(Task<AuthorizationResponse> request, InputViewItem? form = null)
    {
        loader.Show(AuthorizationService.LongestRequestSeconds);
        try
        {
            if (await request is not { IsSuccess: false } refusal)
                return;

            Show(refusal);
            if (form is { IsOn: true })
                form.Correct();
        }
        finally
        {
            loader.Hide();
        }
    }

    private void Show(in AuthorizationResponse response)
    {
        var key = response.ErrorKey!;
        if (key == ApiErrorKeys.IncorrectValue && response.Messages is { } fields)
        {
            // The refusal itself is unclear; what was said about the fields may be a known code, or at least a sentence.
            var messages = fields.Values.SelectMany(static texts => texts ?? [])
                .Where(static message => !string.IsNullOrWhiteSpace(message)).ToArray();
            key = messages.Select(ApiErrorKeys.Resolve).FirstOrDefault(static known => known != ApiErrorKeys.Unknown, key);
            if (key == ApiErrorKeys.IncorrectValue && messages.Length > 0)
            {
                hints.CreateHintPopup(ENotificationType.Warning, string.Join(Environment.NewLine, messages));
                return;
            }
        }

        hints.CreateHintLocalizedPopup(ENotificationType.Warning, key);
    }
}
