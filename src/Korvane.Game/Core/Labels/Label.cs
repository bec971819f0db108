using Korvane.Game.Infrastructure.RequestInject;

namespace Korvane.Game.Core.Labels;

/// <summary>Shows what the <see cref="ILabeled"/> on the same object or above it says, as long as the object is there.</summary>
public sealed class Label : Component
{
    private LabelsPresenter? _labels; // null where nobody looks
    private ILabeled _text = null!; // set at the start

    public void Construct(LabelsPresenter labels) => _labels = labels;

    protected override void OnStarted()
    {
        if (_labels is null)
            RequestInjectUtils.RequestInject(this);
        _text = Object.FindInParent<ILabeled>()!;
        Host.Texts.Changed += OnLanguageChanged;
        Register();
    }

    protected override void OnEnabled() => _labels?.ShowLabel(Object.Id);

    protected override void OnDisabled() => _labels?.HideLabel(Object.Id);

    protected override void OnDestroyed()
    {
        Host.Texts.Changed -= OnLanguageChanged;
        _labels?.Deregister(Object.Id);
    }

    private void Register()
    {
        if (!string.IsNullOrWhiteSpace(_text.LabelLocalizeKey))
            _labels?.Register(Object.Id, _text.LabelLocalizeKey, _text.LabelParams, _text.IsLabelParamsLocalized, Transform.Position);
    }

    /// <summary>A date among the words is written as the new language does.</summary>
    private void OnLanguageChanged()
    {
        if (_text.LabelParams.Count == 0 || !Object.ActiveInHierarchy)
            return;

        _labels?.Deregister(Object.Id);
        Register();
    }
}
