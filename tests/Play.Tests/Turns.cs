using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: CollectionBehavior("Marrowick.Play.Tests.Turns", "Marrowick.Play.Tests")]

namespace Marrowick.Play.Tests;

/// <summary>
/// Runs test classes in parallel, unless pictures are taken: a process has one window system with one event queue,
/// which only supports one thread.
/// </summary>
public sealed class Turns(ITestAssembly assembly, IMessageSink messages) : IXunitTestCollectionFactory
{
    private readonly IXunitTestCollectionFactory m_Order = PlayTest.Pictures is null
        ? new CollectionPerClassTestCollectionFactory(assembly, messages)
        : new CollectionPerAssemblyTestCollectionFactory(assembly, messages);

    public string DisplayName => m_Order.DisplayName;

    public ITestCollection Get(ITypeInfo testClass) => m_Order.Get(testClass);
}
