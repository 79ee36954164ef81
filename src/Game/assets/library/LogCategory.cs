/*
 * Categories for log lines, whose numeric values can serve as keys of minimum levels.
 */
namespace Pellidor;

public enum LogCategory
{
    Misc,
    Service,
    Bootstrap,
    Job,
    Localization,
    StateMachine,
    Ui,
    Asset,
}
