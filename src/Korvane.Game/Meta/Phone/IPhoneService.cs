namespace Korvane.Game.Meta.Phone;

public interface IPhoneService
{
    /// <summary>Takes the phone out, on its home screen.</summary>
    void StartInteraction();
}
