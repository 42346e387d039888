// Ends with 1 when a program for Windows is marked as ready for the stack protection of newer processors.
#:property PublishAot=false
using System.Reflection.PortableExecutable;

const int ExtendedMarks = 20, Ready = 1;
using var program = new PEReader(File.OpenRead(args[0]));
return program.ReadDebugDirectory().Any(entry => (int)entry.Type == ExtendedMarks
    && (program.GetEntireImage().GetContent(entry.DataPointer, 1)[0] & Ready) != 0) ? 1 : 0;
