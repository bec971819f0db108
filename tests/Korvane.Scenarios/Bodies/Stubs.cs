/*
 * Lets a test build its Autofac container without registering every service. When a service is
 * asked for that nothing else provides, RegistrationsFor makes a proxy for its interface, and Stub
 * answers the calls made on it.
 */
using System.Reflection;
using Autofac.Core;
using Autofac.Core.Activators.Delegate;
using Autofac.Core.Lifetime;
using Autofac.Core.Registration;

namespace Korvane.Scenarios.Bodies;

/// <summary>Stands in for every service that a test has not registered: it answers, but does nothing.</summary>
public sealed class Stubs : IRegistrationSource
{
    public bool IsAdapterForIndividualComponents => false;

    /// <summary>
    /// Only interfaces qualify, and only those in a Korvane namespace or with a name that starts
    /// with IPublisher. A registration already known wins over the stub.
    /// </summary>
    public IEnumerable<IComponentRegistration> RegistrationsFor(
        Service service, Func<Service, IEnumerable<ServiceRegistration>> known)
    {
        if (service is not TypedService { ServiceType: { IsInterface: true } type }
            || type.Namespace?.StartsWith("Korvane", StringComparison.Ordinal) != true && !type.Name.StartsWith("IPublisher", StringComparison.Ordinal)
            || known(service).Any())
            return [];

        // The type is known only at run time, hence the reflection. One proxy serves the whole
        // container, which does not dispose of it.
        var stub = typeof(DispatchProxy).GetMethod(nameof(DispatchProxy.Create), 2, [])!.MakeGenericMethod(type, typeof(Stub)).Invoke(null, null)!;
        return
        [
            new ComponentRegistration(Guid.NewGuid(), new DelegateActivator(type, (_, _) => stub), new RootScopeLifetime(),
                InstanceSharing.Shared, InstanceOwnership.ExternallyOwned, [service], new Dictionary<string, object?>()),
        ];
    }

    public class Stub : DispatchProxy
    {
        /// <summary>
        /// A Task is already completed, a value type has its default, such as false or 0, and the
        /// rest, Task&lt;T&gt; and strings included, is null.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) =>
            method!.ReturnType == typeof(Task) ? Task.CompletedTask
            : method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
    }
}
