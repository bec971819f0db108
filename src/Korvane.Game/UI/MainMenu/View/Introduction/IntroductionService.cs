/*
 * Holds the caller of WaitAcceptedAsync until the stored flag says that the terms were accepted.
 * Agreeing writes that flag to the preferences, and the wait polls the same flag, so the two sides
 * share nothing else. Refusing quits the application.
 */
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Quillon.Storage;
using Quillon.Tasks;

namespace Korvane.Game.UI.MainMenu.View.Introduction;

/// <summary>Nobody plays before having agreed to the terms, once on each machine.</summary>
public sealed class IntroductionService(IViewService views, Preferences preferences, FrameTasks tasks, Application app)
    : Presenter<IntroductionView>(views.GetViewProvider<IntroductionViewProvider>())
{
    private const string AcceptedKey = "IntroductionAccepted";

    private bool IsAccepted => preferences.GetInt(AcceptedKey) == 1;

    public async Task WaitAcceptedAsync(CancellationToken token)
    {
        // Returning before Show keeps the screen from appearing for whoever has agreed earlier.
        if (IsAccepted)
            return;

        Screen.Show();
        await tasks.Until(() => IsAccepted, token: token);
        Screen.Hide();
    }

    protected override void Attach(IntroductionView view)
    {
        view.Agreed += Agree;
        view.Refused += app.Quit;
    }

    protected override void Detach(IntroductionView view)
    {
        view.Agreed -= Agree;
        view.Refused -= app.Quit;
    }

    private void Agree()
    {
        // The wait reads this value, so setting it is what lets WaitAcceptedAsync go on.
        preferences.Set(AcceptedKey, 1);
        preferences.Save();
    }
}
