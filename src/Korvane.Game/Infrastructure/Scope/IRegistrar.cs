/*
 * Lets a scope take in a whole group of services: BaseScope calls Register, with a config where
 * needed, and then RegisterMessages.
 */
using Autofac;

namespace Korvane.Game.Infrastructure.Scope;

public interface IMessageRegistrar
{
    void RegisterMessages(ContainerBuilder builder);
}

/// <summary>One group of a scope's services.</summary>
public interface IRegistrar : IMessageRegistrar
{
    void Register(ContainerBuilder builder);
}

/// <inheritdoc cref="IRegistrar"/>
public interface IRegistrar<in TConfig> : IMessageRegistrar
{
    void Register(ContainerBuilder builder, TConfig config);
}
