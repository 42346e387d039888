/*
 * Ends Window.Open by throwing; Window.Tell only logs its message before exiting.
 */
namespace Murrel;

public sealed class NoWindowException() : Exception("No window can be opened: there is no display, or it does not know OpenGL 3.3.");
