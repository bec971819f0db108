using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Meta.Phone;

public interface IPhoneService
{
    void BreakInteraction();

    /// <summary>The phone is out, and shows the conversation with that number.</summary>
    bool IsReading(uint number);

    /// <summary>Takes the phone out, on its home screen.</summary>
    void StartInteraction();

    /// <summary>Takes it out in one of its apps, or goes there while it is out.</summary>
    void StartInteraction<TState>() where TState : class, IPhoneState;

    /// <inheritdoc cref="StartInteraction{TState}()"/>
    void StartInteraction<TState, TPayload>(TPayload payload) where TState : class, IPayloadEnterableState<TPayload>;
}
