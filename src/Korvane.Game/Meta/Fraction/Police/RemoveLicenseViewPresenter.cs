using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Meta.Licenses;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>Lets an officer take one of somebody's licences away.</summary>
public sealed class RemoveLicenseViewPresenter(IViewService views, PoliceFractionService police, ILocalizationController texts, GameConfig<LicensesConfig> config)
    : Presenter<RemoveLicenseView>(views.GetViewProvider<RemoveLicenseViewProvider>())
{
    private uint _citizen;
    private ELicense[] _licenses = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.SendRemovableLicenses += Open;
    }

    public override void Dispose()
    {
        police.SendRemovableLicenses -= Open;
        base.Dispose();
    }

    protected override void Attach(RemoveLicenseView view)
    {
        view.CancelButtonClicked += Screen.Hide;
        view.LicenseSelected += Remove;
        view.Initialize([.. _licenses.Select(license =>
            config.Value.LocalizationKeys.TryGetValue(license, out var key) ? texts.GetFormattedLocalizedString(key) : $"{license}")]);
    }

    protected override void Detach(RemoveLicenseView view)
    {
        view.CancelButtonClicked -= Screen.Hide;
        view.LicenseSelected -= Remove;
    }

    /// <summary>One that comes while the list is open waits for the next time, or the rows would mean others.</summary>
    private void Open(uint citizen, ELicense[] licenses)
    {
        if (Screen.IsReady)
            return;

        (_citizen, _licenses) = (citizen, licenses);
        Screen.Show();
    }

    private void Remove(int index)
    {
        Screen.Hide();
        police.RemoveLicense(_citizen, _licenses[index]);
    }
}
