using Korvane.Game.Infrastructure.RequestInject;

namespace Korvane.Game.Core.Labels;

/// <summary>Shows what the <see cref="ILabeled"/> on the same object or above it says, as long as the object is there.</summary>
public sealed class Label : Component
{
    private LabelsPresenter? _labels; // null where nobody looks

    public void Construct(LabelsPresenter labels) => _labels = labels;

    protected override void OnStarted()
    {
        if (_labels is null)
            RequestInjectUtils.RequestInject(this);
        var text = Object.FindInParent<ILabeled>()!;
        if (!string.IsNullOrWhiteSpace(text.LabelLocalizeKey))
            _labels?.Register(Object.Id, text.LabelLocalizeKey, text.LabelParams, text.IsLabelParamsLocalized, Transform.Position);
    }

    protected override void OnEnabled() => _labels?.ShowLabel(Object.Id);

    protected override void OnDisabled() => _labels?.HideLabel(Object.Id);

    protected override void OnDestroyed() => _labels?.Deregister(Object.Id);
}
