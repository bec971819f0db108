/*
 * Lists the licences that can be taken from a citizen, and sends the one the officer picks. The
 * service's event brings the citizen and the licences; Open keeps them and shows the screen, and
 * Attach turns them into names. The view answers with an index alone, which Remove looks up in
 * _shown.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Meta.Licenses;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>Lets an officer take one of somebody's licences away.</summary>
public sealed class RemoveLicenseViewPresenter(IViewService views, PoliceFractionService police, ILocalizationController texts, GameConfig<LicensesConfig> config)
    : Presenter<RemoveLicenseView>(views.GetViewProvider<RemoveLicenseViewProvider>())
{
    private uint _citizen;
    private ELicense[] _licenses = [], _shown = []; // the last that came, and those on the open screen

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.SendRemovableLicenses += Open;
    }

    public override void Dispose()
    {
        // The service would go on calling this presenter after its disposal if the handler stayed.
        police.SendRemovableLicenses -= Open;
        base.Dispose();
    }

    protected override void Attach(RemoveLicenseView view)
    {
        view.CancelButtonClicked += Screen.Hide;
        view.LicenseSelected += Remove;
        // Held apart from _licenses, so that an index from the view refers to the list it was
        // built from, even if another has come since.
        _shown = _licenses;
        // The names must keep the order of _shown. A licence without a localization key is listed
        // by its enum name.
        view.Initialize([.. _shown.Select(license =>
            config.Value.LocalizationKeys.TryGetValue(license, out var key) ? texts.GetFormattedLocalizedString(key) : $"{license}")]);
    }

    protected override void Detach(RemoveLicenseView view)
    {
        view.CancelButtonClicked -= Screen.Hide;
        view.LicenseSelected -= Remove;
    }

    private void Open(uint citizen, ELicense[] licenses)
    {
        (_citizen, _licenses) = (citizen, licenses);
        Screen.Show();
    }

    private void Remove(int index)
    {
        Screen.Hide();
        // Index 1 is the second name shown, and so _shown[1]; hiding the screen leaves that array
        // as it was.
        police.RemoveLicense(_citizen, _shown[index]);
    }
}
