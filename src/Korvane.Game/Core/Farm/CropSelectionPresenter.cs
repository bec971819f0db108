/*
 * Listens to each active farm, and shows the crop view when one asks for a choice. The request's
 * data is kept in fields, so that Attach can fill a view that opens later. Each request ends in
 * one answer: the chosen crop, or None when the view closes without a choice.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.Farm;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Farm;

/// <summary>Asks the player what to plant when a farm wants to know, and tells that farm.</summary>
public sealed class CropSelectionPresenter(FarmService farms, IViewService views)
    : Presenter<FarmCropSelectionView>(views.GetViewProvider<FarmCropSelectionViewProvider>())
{
    /// <summary>
    /// Each handler captures its own farm, so the delegate is kept here to be unsubscribed again.
    /// </summary>
    private readonly Dictionary<NetworkFarm, Action<NetworkCropData[], FarmingSkillData>> _requests = [];
    private NetworkFarm? _farm; // that waits for an answer
    private NetworkCropData[] _crops = [];
    private FarmingSkillData _skill;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        farms.FarmActivated += Hear;
        farms.FarmDeactivated += Forget;
    }

    public override void Dispose()
    {
        farms.FarmActivated -= Hear;
        farms.FarmDeactivated -= Forget;
        base.Dispose();
    }

    protected override void Attach(FarmCropSelectionView view)
    {
        view.CropSelected += OnCropSelected;
        view.SetData(_crops, _skill);
    }

    protected override void Detach(FarmCropSelectionView view)
    {
        view.CropSelected -= OnCropSelected;
        _farm?.SendSelectedCrop(ECropType.None); // closed by another window, the farm needn't wait either
        _farm = null;
    }

    private void Hear(NetworkFarm farm) => farm.OpenCropSelectionViewRequested += _requests[farm] = (crops, skill) =>
    {
        (_farm, _crops, _skill) = (farm, crops, skill);
        View?.SetData(crops, skill);
        Screen.Show();
    };

    private void Forget(NetworkFarm farm)
    {
        if (_requests.Remove(farm, out var request))
            farm.OpenCropSelectionViewRequested -= request;
        // Hiding the screen leads to Detach, which clears _farm.
        if (_farm == farm)
            Screen.Hide();
    }

    private void OnCropSelected(ECropType crop)
    {
        _farm?.SendSelectedCrop(crop);
        // Cleared before the screen hides, or Detach would send None after the chosen crop.
        _farm = null;
        Screen.Hide();
    }
}
