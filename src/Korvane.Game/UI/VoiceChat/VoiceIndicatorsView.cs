using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>A sign above the name of everybody nearby who is talking.</summary>
public sealed class VoiceIndicatorsView : BaseView
{
    private const float AboveEyes = 0.62f, MaxDistance = 12; // metres

    private readonly Dictionary<Transform, WorldPin> _speakerIndicators = [];

    public int AmountSpeakers => _speakerIndicators.Count;

    /// <param name="head">The one that the speaker's name follows.</param>
    public void AddSpeaker(Transform head)
    {
        if (ContainsSpeaker(head))
            return;

        var pin = new WorldPin { Target = head, Offset = Vector3.UnitY * AboveEyes, Reach = MaxDistance };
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
