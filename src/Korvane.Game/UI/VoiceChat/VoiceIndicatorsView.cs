using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>A sign above the name of everybody nearby who is talking.</summary>
public sealed class VoiceIndicatorsView : BaseView
{
    private readonly Dictionary<Transform, WorldPin> _speakerIndicators = [];
    private VoiceIndicatorsViewConfig _config = new();

    public int AmountSpeakers => _speakerIndicators.Count;

    /// <summary>Begins without signs: whoever had one before may have fallen silent since.</summary>
    public void Initialize(VoiceIndicatorsViewConfig config)
    {
        _config = config;
        foreach (var head in _speakerIndicators.Keys.ToArray())
            RemoveSpeaker(head);
    }

    /// <param name="head">The one that the speaker's name follows.</param>
    public void AddSpeaker(Transform head)
    {
        if (ContainsSpeaker(head))
            return;

        var pin = new WorldPin
        {
            Target = head, Offset = Vector3.UnitY * _config.MinHeight, Rise = _config.MaxHeight - _config.MinHeight, Reach = _config.MaxDistance,
        };
        pin.Add(new Panel { Pieces.Icon(MaterialIconKind.VolumeHigh, 14, Palette.Ink).At(Place.Center()) }
            .Painted(Surfaces.Chip with { Corners = Corners.Round }).Sized(24, 24).At(Place.Center()));
        Add(pin);
        _speakerIndicators[head] = pin;
    }

    public void RemoveSpeaker(Transform head)
    {
        if (_speakerIndicators.Remove(head, out var pin))
            pin.Object.Destroy();
    }

    public bool ContainsSpeaker(Transform head) => _speakerIndicators.ContainsKey(head);
}
